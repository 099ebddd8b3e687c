namespace Ardo.Data;

// Tips that are shown during loading.
public sealed partial class DataManager
{
    OrderedDictionary<int, string> m_DictTips = [];

    /// <summary>Loads the tips for a type of loading screen.</summary>
    public void LoadTipData(string patchType)
    {
        string file = LocalizeText.ms_Language == SystemLanguage.Korean ? "loadingBarText" : "loadingBarText_eng";
        m_DictTips = [];
        if (BuiltInAssets.Load<DataAsset>(file) is not { } asset) return;
        foreach (Tip tip in Json.Read<Dictionary<string, List<Tip>>>(asset.Text)?.GetValueOrDefault(patchType) ?? [])
            m_DictTips.Add(tip.percent, tip.text);
    }

    /// <summary>Returns the tip for a progress in percent; "" if there is none.</summary>
    public string GetProgressTip(int percent) => m_DictTips.FirstOrDefault(tip => tip.Key > percent).Value ?? "";

    sealed class Tip
    {
        public int percent { get; set; }

        public string text { get; set; } = "";
    }
}
