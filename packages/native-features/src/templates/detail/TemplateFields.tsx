/*
 * Turns the form into inputs, file fields first and then text fields, each in the form's order.
 * Every edit goes to change together with the name of its field, so no values are kept here.
 */
import { ChoiceField } from './ChoiceField';
import { FileField } from './FileField';
import { TextField } from './TextField';
import type { TemplateForm, TemplateFormValues } from './templateForm';

export type TemplateFieldsProps = {
  form: TemplateForm;
  change: (field: string, value: TemplateFormValues[string]) => void;
  /** Called when the album or a preview opens or closes above the form. */
  onCoveredChange?: (isCovered: boolean) => void;
  /** Shown in a file field without files. */
  fileHint?: string;
};

export const TemplateFields = ({ form: { files, texts }, change, onCoveredChange, fileHint }: TemplateFieldsProps) => (
  <>
    {files.map((field) =>
      field.is_show ? (
        <FileField
          key={field.field}
          field={field}
          hint={fileHint}
          onChange={(value) => change(field.field, value)}
          onCoveredChange={onCoveredChange}
        />
      ) : null,
    )}
    {texts.map((field) => {
      // A hidden field is only left out of the view. It stays in the form with its value.
      if (!field.is_show) return null;
      // Two options give a ChoiceField. An empty or absent list gives a TextField, as its length
      // is 0 or undefined.
      const Field = field.resolutionOptions?.length ? ChoiceField : TextField;
      return <Field key={field.field} field={field} onChange={(value) => change(field.field, value)} />;
    })}
  </>
);
