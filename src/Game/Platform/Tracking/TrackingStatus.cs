/*
 * TrackingSheet keeps these values on the device as numbers, so their order must not change.
 */
namespace Gildenrow;

public enum TrackingStatus { NotDetermined, Restricted, Denied, Authorized }
