/*
 * Tells failed loads from failed saves, with bans and maintenance kept apart.
 */
namespace Gildenrow;

public enum GSErrorType { LoadFailed, SaveFailed, SaveTampered, UnexpectedFormat, UserBanned, MaintenanceMode }
