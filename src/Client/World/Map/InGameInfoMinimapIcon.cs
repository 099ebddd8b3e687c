namespace Ardo.World;

/// <summary>A place on a map: a picture, and around it the area that belongs to it.</summary>
public sealed class InGameInfoMinimapIcon : Component
{
    const int DEPTH = 49;

    public Sprite m_sprIcon = null!;
    public Sprite m_sprArea = null!;

    public enum eICON_TYPE
    {
        None = 0,
        MainQuest = 1,
        MainQuestFail = 2,
        MainQuestActive = 3,
        MainQuestActiveFail = 4,
        MainQuestActiveHard = 5,
        MainQuestActiveHardFail = 6,
        NpcQuest = 7,
        DailyQuest = 8,
        WaitNpcQuest = 9,
        WaitNpcQuestFail = 10,
        WaitLocalQuest = 11,
        LocalQuestFail = 12,
        LocalQuest = 13,
        FieldPvp = 14,
        GuildWarDead = 15,
        GuildTerritoryGimmick = 16,
        FishingGimmick = 17,
        WarpPoint = 18,
        WarpPointDisable = 19,
        Resource = 20,
        Npc = 21,
        Treasure = 22,
        OutBreakQuest = 23,
    }

    /// <summary>What the icon stands for.</summary>
    public int InstacneId { get; private set; }

    public Vector3 WorldPos { get; private set; }

    /// <summary>Takes the type's picture, unless the place has one of its own; an area of no size doesn't show.</summary>
    public void Set(int nInstanceId, Vector3 vWorldPos, eICON_TYPE eIconType, Vector2 vArea = default, string strIconName = "", int nDepth = 0)
    {
        (InstacneId, WorldPos) = (nInstanceId, vWorldPos);
        string name = strIconName.Length > 0 ? strIconName : MarkLook.GetIconImgName(eIconType);
        m_sprIcon.Active = name.Length > 0;
        m_sprIcon.SpriteName = name;
        m_sprIcon.Depth = DEPTH + (strIconName.Length > 0 ? nDepth : MarkLook.GetDepth(eIconType));
        m_sprArea.Active = vArea.X >= 1 && eIconType is not (eICON_TYPE.WaitNpcQuest or eICON_TYPE.WaitNpcQuestFail);
        if (!m_sprArea.Active) return;
        m_sprArea.SetSize((int)vArea.X, (int)vArea.Y);
        m_sprArea.Color = MarkLook.GetAreaColor(eIconType) with { A = 0.35f };
        m_sprArea.Depth = m_sprIcon.Depth - 1;
    }
}
