import { type ApiFields, apiGet, apiPost } from './call';

const COMPLETE_TIMEOUT_MS = 120_000;

type FileRequest = { file_name: string; content_type: string };

/** `presigne_url` takes the file's bytes; `cdn_file_path` is where the file lies afterwards. */
export const uploadLink = (request: FileRequest) =>
  apiGet<{ presigne_url: string; cdn_file_path: string }>('/api/resource/get_upload_link', request);

export type MultipartUpload = {
  upload_id: string;
  /** Counted from 1. Each address takes one part. */
  parts: { part_number: number; url: string }[];
  /** The name under which the upload is completed. */
  file_name: string;
  cdn_file_path: string;
  /** Mebibytes of one part. */
  parts_size?: number;
};
export const initMultipartUpload = (request: FileRequest & { file_size: number }) =>
  apiPost<MultipartUpload>('/api/resource/init_multipart_upload', request);

export const getUploadPartUrl = (request: ApiFields) => apiGet('/api/resource/get_upload_part_url', request);

export const validateMultipartUpload = (request: { upload_id: string }) =>
  apiPost<{ is_valid?: boolean; error_message?: string }>('/api/resource/validate_multipart_upload', request);

export const completeMultipartUpload = (request: { upload_id: string; file_name: string }) =>
  apiPost<{ cdn_file_path: string }>('/api/resource/complete_multipart_upload', request, COMPLETE_TIMEOUT_MS);

/** Has the service make covers of uploaded videos. */
export const getVideoCoverImageApi = (request: { video_url: string[] }) =>
  apiPost('/api/resource/get_video_cover', request);

/** Credentials of the object storage, valid until `expiration`. */
export type OSSPolicyToken = {
  bucket_name: string;
  endpoint: string;
  region: string;
  access_key_id: string;
  access_key_secret: string;
  security_token: string;
  expiration: string;
  /** Host of the uploaded objects, with or without a scheme. */
  host: string;
};
export const getOSSPolicyTokenApi = () => apiGet<OSSPolicyToken | undefined>('/api/system/policy/token');
