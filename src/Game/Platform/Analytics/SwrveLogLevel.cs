/*
 * Numbers run from 0, so an unset level reads as Verbose.
 */
namespace Gildenrow;

public enum SwrveLogLevel { Verbose, Info, Warning, Error, Disabled }
