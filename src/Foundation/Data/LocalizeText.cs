using System.Text.Json;
using string_meta;

namespace Ardo.Data;

/// <summary>Returns texts in the player's language by their ids. As a component it also sets the text of the label on its node.</summary>
public sealed partial class LocalizeText : Component, ILocalizedText
{
    public static SystemLanguage ms_Language = SystemLanguage.Korean;

    static readonly List<string> ms_LanguageList = [];
    static SystemTranslationData? m_SystemTranslationData;

    /// <summary>Id of the text for the label on the same node.</summary>
    public int key;

    int ILocalizedText.TextId { get => key; set => key = value; }

    static LocalizeText() => App.Reset.Add(static () => (ms_Language, m_SystemTranslationData) = (SystemLanguage.Korean, null));

    /// <summary>Sets the text of the label on the same node, or the placeholder of the input field there.</summary>
    public string value
    {
        set
        {
            if (value == "") return;
            if (Node.Get<InputField>() is { } input) input.Placeholder = value;
            else Node.Get<Label>()?.Text = value;
        }
    }

    /// <summary>Returns the text with this id and inserts the arguments; "" for id 0.</summary>
    public static string Translation(int id, params object?[] args) => id == 0 ? "" : Fill(StringManager.Instance.GetString(id), args);

    /// <summary>Like <see cref="Translation"/>, but for the few texts that come with the program.</summary>
    public static string SystemTranslation(int id, params object?[] args) => TranslationData(id, SystemRow(id), args);

    /// <summary>Returns a row's text in the player's language.</summary>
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

    /// <summary>Returns the column names of the table with all languages.</summary>
    public static IReadOnlyList<string> getAllLanguageList()
    {
        if (ms_LanguageList.Count == 0)
            ms_LanguageList.AddRange(
                from column in typeof(string_data).GetProperties() where column.PropertyType == typeof(string) select column.Name);
        return ms_LanguageList;
    }

    /// <summary>Returns the note and the texts in all languages from the authoring table; an empty list for an unknown id.</summary>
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
