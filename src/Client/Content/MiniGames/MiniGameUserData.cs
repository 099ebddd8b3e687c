using Ardo.World;

namespace Ardo.Content;

/// <summary>Base of a player's data in a mini game. Keeps the last known name after the player has left.</summary>
public abstract class MiniGameUserData(int nInstanceId, string strName)
{
    string m_strName = strName;

    protected int UnitId => nInstanceId;

    public string Name => m_strName = UnitManager.Instance?.GetUnit(nInstanceId)?.p_UnitData.UnitName ?? m_strName;

    public bool IsMine => UnitManager.Instance?.IsPc(nInstanceId) == true;
}
