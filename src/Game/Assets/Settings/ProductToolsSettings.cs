/*
 * Adds no state or behaviour to what Component already provides.
 */
namespace Gildenrow;

public class ProductToolsSettings : Component;
