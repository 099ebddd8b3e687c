using string_meta;
using stringlocal_meta;

namespace Ardo.Data;

/// <summary>Splits the table of all texts into one table for each language.</summary>
public static class ThriftStringParserManager
{
    const string TABLE = "@string", LOCAL_TABLE = "@stringlocal";
    const string META_FILE_EXTENSION = "." + EditorResourceUtil.META_EXTENSION;

    /// <summary>
    /// The language name becomes part of the file name, so renaming an entry renames its output.
    /// </summary>
    static readonly (string Language, Func<string_data, string> Text)[] m_listLocalization =
    [
        ("Korean", row => row.Korean),
        ("English", row => row.English),
        ("Japanese", row => row.Japanese),
        ("Chinese", row => row.Chinese),
        ("Thai", row => row.Thai),
    ];

    /// <summary>Writes the languages' files beside each file of texts.</summary>
    public static void MakeThriftLocalString()
    {
        // The list is complete before the first file is written, and the results belong to the
        // table "stringlocal", so they are not picked up as input.
        foreach (string file in EditorResourceUtil.GetRecursiveFiles(EditorResourceUtil.GetFullPath(""), ["string"])) MakeLocalString(file);
    }

    public static void MakeLocalString(string strFile)
    {
        if (EditorResourceUtil.ReadFile<string_meta.container>(strFile) is not { } texts) return;
        string start = strFile[..strFile.LastIndexOf(TABLE, StringComparison.Ordinal)];
        foreach ((string language, stringlocal_meta.container table) in ConvertLocalString(texts)) EditorResourceUtil.WriteFile($"{start}_{language}{LOCAL_TABLE}{META_FILE_EXTENSION}", table);
    }

    /// <summary>A text id that is there twice ends it.</summary>
    public static Dictionary<string, stringlocal_meta.container> ConvertLocalString(string_meta.container container) => m_listLocalization.ToDictionary(
        localization => localization.Language,
        localization => new stringlocal_meta.container
        {
            Infos = (container.Infos ?? []).Values.ToDictionary(row => row.Meta_id, row => new stringlocal_data
            {
                Meta_id = row.Meta_id, Meta_note = row.Meta_note, Error_handling = row.Error_handling, Stringlocal = localization.Text(row),
            }),
        });
}
