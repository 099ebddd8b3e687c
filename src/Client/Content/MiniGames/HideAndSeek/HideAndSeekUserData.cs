using Ardo.World;

namespace Ardo.Content;

/// <summary>Somebody who plays hide-and-seek.</summary>
public sealed class HideAndSeekUserData(int nInstanceId, string strName = "")
{
    string m_strName = strName;

    public int InstanceId => nInstanceId;

    public bool IsTagger { get; set; }

    public int Point { get; set; }

    /// <summary>Whoever is out of sight keeps the name that he had.</summary>
    public string Name => m_strName = UnitManager.Instance?.GetUnit(nInstanceId)?.p_UnitData.UnitName ?? m_strName;

    public bool IsMine => UnitManager.Instance?.IsPc(nInstanceId) == true;
}
