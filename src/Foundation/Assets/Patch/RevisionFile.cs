using System.Text;

namespace Ardo.Assets;

/// <summary>Which revision of each bundle is on the device: "name|revision," one after another, without line breaks.</summary>
static class RevisionFile
{
    /// <summary>Reads a file; malformed and repeated records are dropped, also from the file. A missing file is empty.</summary>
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
