using Ardo.Assets;
using Ardo.World;
using action_meta;

namespace Ardo.Data;

// The actions of units: those that every zone knows, and those that come and go with one.
public sealed partial class MetaTable
{
    const string COMMON_ACTION_PATH = "bundle/ardo/common_action_meta";

    readonly HashSet<int> m_listCommonActionMetaIds = [];
    Dictionary<string, List<action_data>> m_dicActionGroup = [];

    /// <summary>The actions of a group in the order of their table; none for an unknown group.</summary>
    public IReadOnlyList<action_data>? GetActionListOfActionGroup(string? group) => group is null ? null : m_dicActionGroup.GetValueOrDefault(group);

    /// <summary>Puts the actions of this zone in the place of the last one's.</summary>
    public void LoadZoneActionMeta(MapAttributeInfo? info)
    {
        if (GetCount<action_data>() == 0)
        {
            m_listCommonActionMetaIds.Clear();
            LoadCommonActionMeta();
        }
        foreach (int id in GetContainerIter<action_data>().Select(row => row.Key).Where(id => !m_listCommonActionMetaIds.Contains(id)).ToArray()) Rows<action_data>()!.Remove(id);
        foreach (string file in info is null ? [] : info.m_listActionMetaFile.Concat(info.m_HandOperatedListActionMetaFile)) LoadTable(ConfigData.BundleRootPath + file);
        m_dicActionGroup = All<action_data>().GroupBy(row => row.Action_group ?? "").ToDictionary(group => group.Key, group => group.ToList());
    }

    void LoadCommonActionMeta()
    {
        if (RuntimeObjectManager.Instance?.Load<DataAsset>(COMMON_ACTION_PATH) is not { } asset) return;
        foreach (string file in Json.Read<MapAttributeInfo>(asset.Text)!.m_listActionMetaFile) LoadTable(ConfigData.BundleRootPath + file);
        m_listCommonActionMetaIds.UnionWith(GetContainerIter<action_data>().Select(row => row.Key));
    }
}
