using System.Text;

namespace Ardo.Assets;

/// <summary>
/// Reads and writes the file with the revisions of the downloaded bundles. Its format is "name|revision," for each bundle, without line breaks.
/// </summary>
static class RevisionFile
{
    /// <summary>Reads a file; a missing one gives an empty list. Invalid and repeated entries are removed from the file.</summary>
    public static OrderedDictionary<string, int> Read(string path)
    {
        OrderedDictionary<string, int> revisions = [];
        if (!File.Exists(path)) return revisions;
        bool clean = true;
        foreach (string record in File.ReadAllText(path).Split(',', StringSplitOptions.RemoveEmptyEntries))
            clean &= record.Split('|') is [var name, var revision, ..] && int.TryParse(revision, out int number) && revisions.TryAdd(name, number);
        if (!clean) File.WriteAllText(path, string.Concat(revisions.Select(Record)), new UTF8Encoding(false));
        return revisions;
    }

    public static void Append(string path, IEnumerable<KeyValuePair<string, int>> revisions) =>
        File.AppendAllText(path, string.Concat(revisions.Select(Record)), new UTF8Encoding(false));

    static string Record(KeyValuePair<string, int> revision) => $"{revision.Key}|{revision.Value},";
}
