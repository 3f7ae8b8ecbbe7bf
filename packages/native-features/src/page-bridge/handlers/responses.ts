export const succeeded = (data: unknown = {}) => ({ code: 200, data });
export const rejected = (data: unknown = {}) => ({ code: 400, data });
export const failed = (data: unknown = {}) => ({ code: 500, data });
