using Ardo.Assets;

namespace Ardo.Ui;

// Where the template of each window lies.
public sealed partial class UIManager
{
    const string PLATFORM_LIST = "intro/ui_plaform";

    readonly Dictionary<eUI_TYPE, string> m_dicPath = [];
    readonly List<string> m_PlaformUIList = [];

    /// <summary>The template of a window, or null when it has none.</summary>
    public string? GetPath(eUI_TYPE type) => m_dicPath.GetValueOrDefault(type);

    /// <summary>Whether the game has this window yet. What would open one that it hasn't is hidden.</summary>
    public bool HasWindow(eUI_TYPE type) => GetPath(type) is { } path && ABFactoryLoadManager.HasTemplate(path);

    /// <summary>What Windows.txt says, whether the template is there or not.</summary>
    public static string? TemplateOf(eUI_TYPE type) => s_Windows.FirstOrDefault(window => window.Type == type).Path;

    public eUI_TYPE GetUIType(string path) => m_dicPath.First(pair => pair.Value == path).Key;

    /// <summary>The template to use on this device. Computers use the common one, also where the list would allow another.</summary>
    public string getUIPathPlatform(string path)
    {
        if (m_PlaformUIList.Find(path.Contains) is { } listed) Debug.Log("No template of this platform's own for ", listed);
        return path;
    }

    /// <summary>Reads which templates a device may replace, a name a line up to the first empty one; false without such a list.</summary>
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
