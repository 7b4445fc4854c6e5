namespace Nerith;

// The results of a step. All four kinds begin alike: no result yet, then saves being off.

public enum CloudRetrieverResult { Undetermined, DisabledError, UnknownError, UnauthorizedError, NotFoundError, RetrievalComplete, Success }

public enum CloudSaveResult { Undetermined, DisabledError, UnknownError, UnauthorizedError, SaveInProgress, SaveComplete, Success, ConflictError }

public enum CloudDeleteResult { Undetermined, DisabledError, UnknownError, UnauthorizedError, DeleteInProgress, DeleteComplete, Success, ConflictError }

public enum CloudLoadResult { Undetermined, DisabledError, Filter, VantorLoad, VantorLoadError, PlayerPrefLoad, Success }
