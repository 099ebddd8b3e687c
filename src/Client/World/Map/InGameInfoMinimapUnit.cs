namespace Ardo.World;

/// <summary>A unit on a map.</summary>
public sealed class InGameInfoMinimapUnit : Component
{
    public Sprite m_sprIcon = null!;

    eTYPE m_eType = (eTYPE)(-1);

    public enum eTYPE
    {
        Blue = 0,
        Red = 1,
        BlueLeader = 2,
        RedLeader = 3,
        Dead = 4,
        NoneFlag = 5,
        BlueFlag = 6,
        RedFlag = 7,
        Party = 8,
        Guild = 9,
        HideAndSeekRunner = 10,
        HideAndSeekGimmick = 11,
    }

    public enum eSTATE
    {
        _None = 0,
        Spawn = 1,
        Remove = 2,
        Dead = 3,
        Respawn = 4,
        ChangeLeader = 5,
    }

    public void Set(eTYPE eType, Vector2 vPos)
    {
        Node.LocalPosition = new(vPos, 0);
        if (eType == m_eType) return;
        m_eType = eType;
        m_sprIcon.SpriteName = MarkLook.GetTypeImage(eType);
        m_sprIcon.SetSize(MarkLook.GetTypeWidth(eType), MarkLook.GetTypeHeight(eType));
    }
}
