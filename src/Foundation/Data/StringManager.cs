using Ardo.Assets;
using Ardo.Wire;

namespace Ardo.Data;

/// <summary>The texts of the loaded language, and how the client reacts to each of the server's result codes.</summary>
public sealed class StringManager
{
    static StringManager m_instance = new();

    readonly Dictionary<int, string> m_localizedDictionary = new(200_000);
    readonly Dictionary<int, string_meta.ErrorHandling_e> m_ErrorDictionary = new(20_000);

    SystemLanguage m_eCurrentLanguage = SystemLanguage.English;

    static StringManager() => App.Reset.Add(static () => m_instance = new());

    public static StringManager Instance => m_instance;

    public void SetLanguage(SystemLanguage language) => m_eCurrentLanguage = language;

    public void Load(SystemLanguage language)
    {
        LoadErrorHandlingInfo();
        LoadLocalizedText(language);
    }

    /// <summary>Loads a language's texts, or the English ones if there are none. Returns false if no text file was found.</summary>
    public bool LoadLocalizedText(SystemLanguage language)
    {
        if (language != SystemLanguage.Unknown) m_eCurrentLanguage = language;
        DataAsset? file = Load(m_eCurrentLanguage.ToString());
        if (file is null)
        {
            m_eCurrentLanguage = SystemLanguage.English;
            file = Load(nameof(SystemLanguage.English));
        }
        if (file is null)
        {
            Debug.Log(language, " tsv file not found.");
            return false;
        }
        m_localizedDictionary.Clear();
        TabText.Read(file.Text, dropAfterBadId: false, m_localizedDictionary.Add, WarnOf);
        Debug.Log(m_eCurrentLanguage, " tsv file loaded, count : ", m_localizedDictionary.Count);
        return true;
    }

    public void LoadErrorHandlingInfo()
    {
        if (m_ErrorDictionary.Count > 0 || Load("ErrorHandling") is not { } file) return;
        TabText.Read(file.Text, dropAfterBadId: true, (id, value) =>
            m_ErrorDictionary.Add(id, (string_meta.ErrorHandling_e)Math.Min(int.Parse(value), (int)string_meta.ErrorHandling_e.Quit)), WarnOf);
    }

    /// <summary>Returns the text, or the id as digits if there is no such text, so that a missing text is noticed.</summary>
    public string GetString(int id)
    {
        if (m_localizedDictionary.Count == 0) LoadLocalizedText(SystemLanguage.Unknown);
        return m_localizedDictionary.GetValueOrDefault(id) ?? id.ToString();
    }

    /// <summary>Changes all texts; used to test how windows look in a language with longer words.</summary>
    internal void Rewrite(Func<string, string> change)
    {
        foreach (int id in m_localizedDictionary.Keys.ToArray()) m_localizedDictionary[id] = change(m_localizedDictionary[id]);
    }

    public string_meta.ErrorHandling_e GetErrorType(int id)
    {
        if (m_ErrorDictionary.Count == 0) LoadErrorHandlingInfo();
        return m_ErrorDictionary.GetValueOrDefault(id);
    }

    static void WarnOf(string id) => Log.Warning($"'{id}' is no text id");

    static DataAsset? Load(string name) => AssetBundleManager.LoadAsset<DataAsset>($"bundle/string/{name}.txt");
}
