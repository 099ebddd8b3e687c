using action_meta;
using Ardo.Assets;
using Ardo.World;

namespace Ardo.Data;

// Actions of units: common ones, which are always loaded, and those of the current zone.
public sealed partial class MetaTable
{
    const string COMMON_ACTION_PATH = "bundle/ardo/common_action_meta";

    readonly Type m_actionMetaType = typeof(action_data);
    readonly List<int> m_listZoneActionMetaIds = [];
    readonly HashSet<int> m_listCommonActionMetaIds = [];

    public void LoadCommonActionMeta()
    {
        foreach (string path in CommonActionFiles()) LoadTable(path, bCommonAction: true);
    }

    /// <summary>Removes the previous zone's actions and loads those of the given zone; null only removes them.</summary>
    public void LoadZoneActionMeta(MapAttributeInfo? info)
    {
        // In reverse order, since removing rows from the end of the table is faster.
        for (int i = m_listZoneActionMetaIds.Count - 1; i >= 0; i--)
            if (!m_listCommonActionMetaIds.Contains(m_listZoneActionMetaIds[i])) RemoveZoneActionMeta(m_listZoneActionMetaIds[i]);
        m_listZoneActionMetaIds.Clear();
        if (info is null) return;
        foreach (string file in info.actionMetaIter.Concat(info.handOperatedActionMetaIter))
            LoadTable(ConfigData.BundleRootPath + file, bZoneAction: true);
        LoadingCompleteZoneActionMeta();
    }

    public void RemoveZoneActionMeta(int nMetaId)
    {
        if (m_dicMetaContainer.GetValueOrDefault(m_actionMetaType) is not { } actions) return;
        if (actions.Contains(nMetaId)) actions.Remove(nMetaId);
        else Debug.LogFormat("[test] RemoveZoneActionMeta {0}", nMetaId);
    }

    static IEnumerable<string> CommonActionFiles() =>
        AssetBundleManager.LoadAsset<DataAsset>(COMMON_ACTION_PATH) is { } asset && Json.Read<CommonActionMetaInfo>(asset.Text) is { } info
            ? info.actionMetaIter.Select(file => ConfigData.BundleRootPath + file)
            : [];

    void LoadingCompleteZoneActionMeta()
    {
        Debug.Log("[test] zone atction meta loading end");
        MakeActionGroup();
        MakeSkillBuffGroup();
    }
}
