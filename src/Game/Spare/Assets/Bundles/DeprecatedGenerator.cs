/*
 * Makes AssetBundleGeneratorBase available under a type of its own, without adding behaviour.
 */
namespace Gildenrow;

public class DeprecatedGenerator : AssetBundleGeneratorBase;
