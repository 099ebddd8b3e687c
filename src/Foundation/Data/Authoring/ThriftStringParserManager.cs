/*
 * Turns each text file that holds all languages into one file per language in the same folder.
 * MakeLocalString reads a file, splits it with ConvertLocalString and writes the results with
 * WriteStringLocalMeta. The split is finished in memory before the first write, so a duplicate id
 * leaves no new files, whereas a failed write leaves those of the languages before it.
 */
using string_meta;
using stringlocal_meta;

namespace Ardo.Data;

/// <summary>Splits the table with the texts of all languages into a table for each language.</summary>
public static class ThriftStringParserManager
{
    const string TABLE = "string";
    const string META_FILE_EXTENSION = EditorResourceUtil.META_DATA_EXTENSION;

    /// <summary>
    /// The language becomes part of the output file's name, and the function picks its column.
    /// </summary>
    static readonly (string Language, Func<string_data, string> Text)[] m_listLocalization =
    [
        ("Korean", row => row.Korean),
        ("English", row => row.English),
        ("Japanese", row => row.Japanese),
        ("Chinese", row => row.Chinese),
        ("Thai", row => row.Thai),
    ];

    /// <summary>Writes the files for each language beside every text file. Stops with an exception at the first error.</summary>
    public static void MakeThriftLocalString()
    {
        foreach (string file in LoadStringMetaFiles(EditorResourceUtil.GetFullPath(""))) MakeLocalString(file);
    }

    public static IEnumerable<string> LoadStringMetaFiles(string strPath) => EditorResourceUtil.GetRecursiveFiles(strPath, [TABLE]);

    /// <exception cref="InvalidDataException">The file can't be read or split, or a result can't be written.</exception>
    public static void MakeLocalString(string strFile)
    {
        try
        {
            // ReadFile reports a file that can't be opened with null; the exception brings this
            // case to the handler below.
            string_meta.container texts = EditorResourceUtil.ReadFile<string_meta.container>(strFile) ?? throw new IOException(strFile);
            WriteStringLocalMeta(strFile, ConvertLocalString(texts));
        }
        catch (Exception e) when (e is IOException or ArgumentException or Thrift.TException)
        {
            // A repeated id arrives here as an ArgumentException, since ConvertLocalString keys
            // the rows by their own Meta_id.
            Debug.Log("[test] MakeLocalString ", strFile, " ||", e);
            throw new InvalidDataException($"The texts of {strFile} can't be split.", e);
        }
    }

    /// <exception cref="ArgumentException">A text id occurs twice.</exception>
    public static Dictionary<string, stringlocal_meta.container> ConvertLocalString(string_meta.container container) =>
        m_listLocalization.ToDictionary(
            localization => localization.Language,
            localization => new stringlocal_meta.container
            {
                Infos = (container.Infos ?? []).Values.ToDictionary(row => row.Meta_id, row => new stringlocal_data
                {
                    Meta_id = row.Meta_id, Meta_note = row.Meta_note, Error_handling = row.Error_handling,
                    Stringlocal = localization.Text(row),
                }),
            });

    public static void WriteStringLocalMeta(string strPath, Dictionary<string, stringlocal_meta.container> dicContainer)
    {
        string start = ThriftUtil.GetDirPath(strPath) + Path.GetFileNameWithoutExtension(strPath).Replace("@" + TABLE, "");
        foreach ((string language, stringlocal_meta.container table) in dicContainer)
        {
            string file = $"{start}_{language}@stringlocal{META_FILE_EXTENSION}";
            // WriteFile returns false instead of throwing, so without this check a missing
            // language would go unnoticed by the caller.
            if (!EditorResourceUtil.WriteFile(file, table, FileMode.Create)) throw new IOException(file);
        }
    }
}
