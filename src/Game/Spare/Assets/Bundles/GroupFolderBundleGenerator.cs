/*
 * Inherits all its behaviour from FolderBundleGenerator and adds only a type.
 */
namespace Gildenrow;

public class GroupFolderBundleGenerator : FolderBundleGenerator;
