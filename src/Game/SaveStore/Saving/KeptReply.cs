using System.IO;
using System.Text;

namespace Gildenrow;

/// <summary>A reply of the server that is kept in the data folder as plain JSON. A damaged file counts as none.</summary>
sealed class KeptReply(string fileName)
{
    string path => Path.Combine(Machine.dataFolder, fileName);

    public JsonData Read()
    {
        try
        {
            return File.Exists(path) && JsonData.TryParse(File.ReadAllText(path), out var kept) && kept.isObject
                ? kept : JsonData.NewObject();
        }
        catch (Exception unreadable) when (unreadable is IOException or UnauthorizedAccessException)
        {
            Log.Exception(unreadable);
            return JsonData.NewObject();
        }
    }

    public void Write(JsonData kept) => SafeFile.Keep(path, Encoding.UTF8.GetBytes(kept.ToJson()));
}
