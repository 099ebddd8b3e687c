using Ardo.Assets;

namespace Ardo.Ui;

// The template paths of the windows.
public sealed partial class UIManager
{
    const string PLATFORM_LIST = "intro/ui_plaform";

    readonly Dictionary<eUI_TYPE, string> m_dicPath = [];
    readonly List<string> m_PlaformUIList = [];

    /// <summary>Returns the path of a window's template; null if it has none.</summary>
    public string? GetPath(eUI_TYPE type) => m_dicPath.GetValueOrDefault(type);

    /// <summary>Whether the window's template exists. Controls that would open a missing window are hidden.</summary>
    public bool HasWindow(eUI_TYPE type) => GetPath(type) is { } path && ABFactoryLoadManager.HasTemplate(path);

    /// <summary>Returns the path from Windows.txt, whether or not the template exists.</summary>
    public static string? TemplateOf(eUI_TYPE type) => s_Windows.FirstOrDefault(window => window.Type == type).Path;

    public eUI_TYPE GetUIType(string path) => m_dicPath.First(pair => pair.Value == path).Key;

    /// <summary>Returns the template to use on this device. Always the common one, because there are no platform-specific templates.</summary>
    public string getUIPathPlatform(string path)
    {
        if (m_PlaformUIList.Find(path.Contains) is { } listed) Debug.Log("No template of this platform's own for ", listed);
        return path;
    }

    /// <summary>
    /// Loads the list of templates that a platform may replace: one name per line, up to the first empty line. Returns false without such a list.
    /// </summary>
    public bool loadPlaformUIList()
    {
        if (BuiltInAssets.Load<DataAsset>(PLATFORM_LIST)?.Text is not { } text) return false;
        m_PlaformUIList.AddRange(text.Split('\n').Select(line => line.Trim()).TakeWhile(line => line != ""));
        return true;
    }

    void RegisterPath()
    {
        bool development = Main.IsDevelopment;
        foreach ((eUI_TYPE type, string path, bool developmentOnly) in s_Windows)
            if (development || !developmentOnly) RegisterUI(type, path);
    }

    void RegisterUI(eUI_TYPE type, string uiPath) => m_dicPath.Add(type, getUIPathPlatform(uiPath));
}
