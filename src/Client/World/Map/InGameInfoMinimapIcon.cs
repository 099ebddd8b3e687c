namespace Ardo.World;

/// <summary>A place on a map: a picture, and around it the area that belongs to it.</summary>
public sealed class InGameInfoMinimapIcon : Component
{
    const int DEPTH = 49, DEFAULT_SIZE = 20, GIMMICK_SIZE = 26;

    public Sprite m_sprIcon = null!;
    public Sprite m_sprArea = null!;

    /// <summary>Pulses around what the player should not miss.</summary>
    public Node? m_objFx;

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

    public eICON_TYPE iconType { get; private set; }

    public Vector3 WorldPos { get; private set; }

    /// <summary>In metres; an area of no size doesn't show.</summary>
    public float Radius { get; private set; }

    /// <summary>It stays at the edge of the map when its place is too far away.</summary>
    public bool IsAlways { get; private set; }

    /// <summary>Takes the type's picture, unless the place has one of its own.</summary>
    public void Set(MapMark mark, Vector2 vArea)
    {
        (InstacneId, iconType, WorldPos, Radius, IsAlways) = (mark.Id, mark.Type, mark.Place, mark.Radius, mark.Pinned);
        bool own = mark.Sprite.Length > 0, large = mark.Type is eICON_TYPE.GuildTerritoryGimmick or eICON_TYPE.FishingGimmick;
        string name = own ? mark.Sprite : MarkLook.GetIconImgName(mark.Type);
        m_sprIcon.Active = name.Length > 0;
        m_sprIcon.SpriteName = name;
        m_sprIcon.Depth = DEPTH + (own ? mark.Depth : MarkLook.GetDepth(mark.Type));
        int size = large ? GIMMICK_SIZE : DEFAULT_SIZE;
        m_sprIcon.SetSize(size, size);
        m_objFx?.Active = large;
        m_sprArea.Color = MarkLook.GetAreaColor(mark.Type) with { A = 0.35f };
        m_sprArea.Depth = m_sprIcon.Depth - 1;
        UpdateIconRadius(vArea);
    }

    public void UpdateIconRadius(Vector2 vArea)
    {
        m_sprArea.Active = vArea.X >= 1 && vArea.Y >= 1 && iconType is not (eICON_TYPE.WaitNpcQuest or eICON_TYPE.WaitNpcQuestFail);
        if (m_sprArea.Active) m_sprArea.SetSize((int)vArea.X, (int)vArea.Y);
    }
}
