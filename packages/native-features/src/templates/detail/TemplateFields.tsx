import { ChoiceField } from './ChoiceField';
import { FileField } from './FileField';
import { TextField } from './TextField';
import type { TemplateForm, TemplateFormValues } from './templateForm';

export type TemplateFieldsProps = {
  form: TemplateForm;
  change: (field: string, value: TemplateFormValues[string]) => void;
  /** An album or a preview lies over everything. */
  onCover?: (isCovered: boolean) => void;
  /** In the place of files that are still to come. */
  fileHint?: string;
};

/** What a template asks the user for. */
export const TemplateFields = ({ form: { files, texts }, change, onCover, fileHint }: TemplateFieldsProps) => (
  <>
    {files.map((field) =>
      field.is_show ? (
        <FileField
          key={field.field}
          field={field}
          hint={fileHint}
          onChange={(value) => change(field.field, value)}
          onCover={onCover}
        />
      ) : null,
    )}
    {texts.map((field) => {
      if (!field.is_show) return null;
      const Field = field.resolutionOptions?.length ? ChoiceField : TextField;
      return <Field key={field.field} field={field} onChange={(value) => change(field.field, value)} />;
    })}
  </>
);
