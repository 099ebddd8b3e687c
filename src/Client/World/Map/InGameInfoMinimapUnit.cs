
/*
 * Shows one unit on a map and can be reused for another. Set binds it to a unit id and type,
 * switches it on and draws it; UpdateIcon then moves and turns it. SetUse records whether the
 * marker is taken and shows or hides it to match, whereas SetVisible changes the display alone and
 * leaves the marker taken.
 */
namespace Ardo.World;

/// <summary>The marker of a unit on a map.</summary>
public sealed class InGameInfoMinimapUnit : Component
{
    public Sprite m_sprIcon = null!;

    eTYPE m_eType;
    int m_nInstantId;
    bool m_bUse;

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

    public bool IsUsing => m_bUse;

    public int InstantId => m_nInstantId;

    public eTYPE Type => m_eType;

    /// <summary>Whether the marker shows in which direction the unit looks. Leaders and flags stay upright.</summary>
    public bool Turns => m_eType is not (eTYPE.BlueLeader or eTYPE.RedLeader) && !IsFlag(m_eType);

    public void Set(int nUnitId, eTYPE eType)
    {
        (m_nInstantId, m_eType) = (nUnitId, eType);
        SetUse(true);
        // A flag starts with index 0; callers that know its number call ChangeImage afterwards.
        ChangeImage(eType, 0);
    }

    /// <summary>Changes the marker's image. Flags also show their number.</summary>
    public void ChangeImage(eTYPE eType, int nIndex)
    {
        string name = MarkLook.GetTypeImage(eType);
        // For a flag, the last character of the image name gives way to the index text, so that
        // name must not be empty. The stored type stays as Set left it.
        m_sprIcon.SpriteName = IsFlag(eType) ? name[..^1] + Data.Guild.GetFlagIconIndexString(nIndex) : name;
        m_sprIcon.SetSize(MarkLook.GetTypeWidth(eType), MarkLook.GetTypeHeight(eType));
    }

    public void SetUse(bool bUse) => SetVisible(m_bUse = bUse);

    public void SetVisible(bool bVisible) => Node.Active = bVisible;

    public void UpdateIcon(Vector2 vLocalPos, float fRoll) =>
        (Node.LocalPosition, Node.LocalRotation) = (new(vLocalPos, 0), SpaceMath.Euler(0, 0, fRoll));

    static bool IsFlag(eTYPE eType) => eType is eTYPE.NoneFlag or eTYPE.BlueFlag or eTYPE.RedFlag;
}
