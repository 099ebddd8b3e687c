using System.Text.Json;
using string_meta;

namespace Ardo.Data;

/// <summary>Gives every text that the player reads by its id; on an object it also writes its text into the label there.</summary>
public sealed partial class LocalizeText : Component, ILocalizedText
{
    /// <summary>The player's language.</summary>
    public static SystemLanguage ms_Language = SystemLanguage.Korean;

    static readonly List<string> ms_LanguageList = [];
    static SystemTranslationData? m_SystemTranslationData;

    /// <summary>The id of the text for the label on this object.</summary>
    public int key;

    int ILocalizedText.TextId { get => key; set => key = value; }

    static LocalizeText() => App.Reset.Add(static () => (ms_Language, m_SystemTranslationData) = (SystemLanguage.Korean, null));

    /// <summary>Writes a text into the label on this object, or under an empty input.</summary>
    public string value
    {
        set
        {
            if (value == "") return;
            if (Node.Get<InputField>() is { } input) input.Placeholder = value;
            else Node.Get<Label>()?.Text = value;
        }
    }

    /// <summary>The text with its arguments; id 0 is the empty text.</summary>
    public static string Translation(int id, params object?[] args) => id == 0 ? "" : Fill(StringManager.Instance.GetString(id), args);

    /// <summary>The same for the few texts that come with the program.</summary>
    public static string SystemTranslation(int id, params object?[] args) => TranslationData(id, SystemRow(id), args);

    /// <summary>A row's text in the player's language.</summary>
    public static string TranslationString(string_data row) => ms_Language switch
    {
        SystemLanguage.Chinese => row.Chinese,
        SystemLanguage.Korean => row.Korean,
        SystemLanguage.Thai => row.Thai,
        SystemLanguage.Vietnamese => row.Vietnam,
        SystemLanguage.ChineseTraditional => row.Chinesetraditional,
        _ => row.English,
    };

    public static string TranslationData(int id, string_data? row, params object?[] args) =>
        TranslationData(id, row is null ? null : TranslationString(row) ?? "", args);

    public static string TranslationData(int id, stringlocal_meta.stringlocal_data? row, params object?[] args) =>
        TranslationData(id, row is null ? null : row.Stringlocal ?? "", args);

    /// <summary>The names of the text columns in the authors' table.</summary>
    public static IReadOnlyList<string> getAllLanguageList()
    {
        if (ms_LanguageList.Count == 0)
            ms_LanguageList.AddRange(
                from column in typeof(string_data).GetProperties() where column.PropertyType == typeof(string) select column.Name);
        return ms_LanguageList;
    }

    /// <summary>The note and all languages of a text in the authors' table; nothing for an unknown id.</summary>
    public static List<string> getAllString(int id) => MetaTable.Instance.Get<string_data>(id) is { } row
        ? [row.Meta_note, row.Korean, row.English, row.Japanese, row.Chinese, row.Chinesetraditional, row.Thai, row.Vietnam]
        : [];

    public void OnLocalize() => value = Translation(key);

    protected override void OnEnabled() => OnLocalize();

    static string TranslationData(int id, string? text, object?[] args)
    {
        if (id == 0) return "";
        if (!string.IsNullOrEmpty(text)) return Fill(text, args);
        Debug.Log(text is null ? $"Localization key not found: '{id}'" : $"Localization  ms_Language: '{ms_Language}' : {id}");
        return id.ToString();
    }

    static string Fill(string text, object?[] args) => args.Length == 0 ? text : string.Format(text, args);

    static string_data? SystemRow(int id)
    {
        m_SystemTranslationData ??= LoadSystemTexts();
        return m_SystemTranslationData?.stringData.Find(text => text.Id == id) is not { } row ? null : new()
        {
            Meta_id = row.Id, Korean = row.Korean, English = row.English, Japanese = row.Japanese, Chinese = row.Chinese,
            Thai = row.Thai, Vietnam = row.Vietnamese, Chinesetraditional = row.Chinesetraditional,
        };
    }

    static SystemTranslationData? LoadSystemTexts()
    {
        try
        {
            return Json.Read<SystemTranslationData>(BuiltInAssets.Load<DataAsset>("common/json/SystemTranslationDataAndroid")?.Text ?? "");
        }
        catch (JsonException e)
        {
            Debug.Log("SystemTranslation exception null : ", e.Message);
            return null;
        }
    }
}
