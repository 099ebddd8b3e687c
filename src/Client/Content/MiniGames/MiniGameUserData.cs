using Ardo.World;

namespace Ardo.Content;

/// <summary>Somebody who plays: whoever has left, or is out of sight, keeps the name that he had.</summary>
public abstract class MiniGameUserData(int nInstanceId, string strName)
{
    string m_strName = strName;

    protected int UnitId => nInstanceId;

    public string Name => m_strName = UnitManager.Instance?.GetUnit(nInstanceId)?.p_UnitData.UnitName ?? m_strName;

    public bool IsMine => UnitManager.Instance?.IsPc(nInstanceId) == true;
}
