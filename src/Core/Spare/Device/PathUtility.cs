/*
 * Wraps the library's file and path calls and turns backslashes in the returned paths into forward
 * slashes, so that paths can be compared and joined alike on each platform.
 */
using System.IO;

namespace Quenmark.Core;

/// <summary>File-system questions, answered with forward slashes.</summary>
public static class PathUtility
{
    public static bool DoesFileExist(string path) => File.Exists(path);
    public static bool DoesDirectoryExist(string path) => Directory.Exists(path);
    /// <summary>
    /// A relative path is resolved against the current working directory.
    /// </summary>
    public static string GetFullPath(string path) => ConvertBackSlashesToForwardSlashes(Path.GetFullPath(path));
    public static string ConvertBackSlashesToForwardSlashes(string path) => path.Replace('\\', '/');
    public static string GetFileName(string path) => Path.GetFileName(path);
    public static string GetFileNameWithoutExtension(string path) => Path.GetFileNameWithoutExtension(path);

    /// <summary>
    /// Looks at the directory itself, not at those below it. Extensions need their dot and the same
    /// case: ".json" finds a.json but not a.JSON, and with no extensions given the result is empty.
    /// A missing directory throws.
    /// </summary>
    public static string[] GetFilesInDirectory(string directoryPath, params string[] extensions) =>
        [.. Directory.GetFiles(directoryPath).Where(file => extensions.Contains(Path.GetExtension(file)))
            .Select(ConvertBackSlashesToForwardSlashes)];

    public static string[] GetDirectories(string path) =>
        [.. Directory.GetDirectories(path).Select(ConvertBackSlashesToForwardSlashes)];

    public static string GetDirectoryPath(Environment.SpecialFolder specialFolder) =>
        ConvertBackSlashesToForwardSlashes(Environment.GetFolderPath(specialFolder));

    /// <summary>
    /// A root has no parent directory, for which the library gives null; callers get an empty text
    /// instead.
    /// </summary>
    public static string GetDirectoryName(string path) => ConvertBackSlashesToForwardSlashes(Path.GetDirectoryName(path) ?? "");
    /// <summary>
    /// Takes the last part of the directory: "a/b/c.txt" gives "a/b" and then "b".
    /// </summary>
    public static string GetParentDirectoryName(string path) => Path.GetFileName(GetDirectoryName(path));
    /// <summary>
    /// A rooted second piece replaces the first one entirely, as Path.Combine does.
    /// </summary>
    public static string CombinePaths(string pathPiece1, string pathPiece2) =>
        ConvertBackSlashesToForwardSlashes(Path.Combine(pathPiece1, pathPiece2));
}
