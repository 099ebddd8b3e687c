/*
 * Holds the state and look of one reusable map icon. Set stores the place in the world and picks
 * sprite, depth and area colour through MarkLook, while UpdateIcon later receives the position and
 * area size already converted to map units. SetUse switches the icon on or off, and others, such
 * as the pulse effect, watch IsUse to learn that it was released. An icon for a death in a guild
 * war shrinks its own radius and then releases itself.
 */
namespace Ardo.World;

/// <summary>A place on a map, with an icon and the area that belongs to it.</summary>
public sealed class InGameInfoMinimapIcon : Component
{
    const int DEPTH = 49, DEFAULT_WIDTH = 20, DEFAULT_HEIGHT = 22, GIMMICK_WIDTH = 48, GIMMICK_HEIGHT = 48;
    const float GUILDWAR_DEAD_DURATION = 1.5f, AREA_ALPHA = 0.35f;

    public Sprite m_sprIcon = null!;
    public Sprite m_sprArea = null!;

    Vector3 m_vWorldPos;
    float m_fRadius;
    bool m_bUse, m_bAlways;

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

    /// <summary>Id of the unit, quest or spawn point for which the icon stands; 0 if it stands for none.</summary>
    public int InstacneId { get; set; }

    public eICON_TYPE iconType { get; private set; }

    public Vector3 WorldPos => m_vWorldPos;

    /// <summary>Radius of the area in metres; 0 for no area.</summary>
    public float Radius => m_fRadius;

    /// <summary>Whether the icon stays at the map's edge if its place is too far away.</summary>
    public bool IsAlways => m_bAlways;

    public bool IsUse => m_bUse;

    public static int GetIconWidth(eICON_TYPE eIconType) => IsGimmick(eIconType) ? GIMMICK_WIDTH : DEFAULT_WIDTH;

    public static int GetIconHeight(eICON_TYPE eIconType) => IsGimmick(eIconType) ? GIMMICK_HEIGHT : DEFAULT_HEIGHT;

    public void SetUse(bool bUse)
    {
        // Ends a countdown left from the previous use, which would otherwise shrink or release the
        // icon while it stands for another place.
        StopRoutines();
        Node.Active = m_bUse = bUse;
    }

    public void Set(Vector3 vWorldPos, float fRadius, eICON_TYPE eIconType, bool bAlways)
    {
        (m_vWorldPos, m_fRadius, iconType, m_bAlways) = (vWorldPos, fRadius, eIconType, bAlways);
        m_sprIcon.SetSize(GetIconWidth(eIconType), GetIconHeight(eIconType));
        // Guides point at a treasure by this name.
        m_sprIcon.Node.Name = eIconType == eICON_TYPE.Treasure ? "map_icon_treasure" : nameof(m_sprIcon);
        // Must come before the area's depth is set, which is taken from the icon's: with a look
        // depth of 2 the icon lies at 51 and its area at 50, just below it.
        SetIconSprite(MarkLook.GetIconImgName(eIconType), MarkLook.GetDepth(eIconType));
        m_sprArea.Color = MarkLook.GetAreaColor(eIconType) with { A = AREA_ALPHA };
        m_sprArea.Depth = m_sprIcon.Depth - 1;
        if (eIconType != eICON_TYPE.GuildWarDead) return;
        // The countdown starts only on a node that is active in the tree, so switch the icon on
        // before calling Set. Otherwise it is released at once.
        if (Node.ActiveInTree) StartRoutine(coUpdateGuildWarDead(GUILDWAR_DEAD_DURATION), keep: true);
        else SetUse(false);
    }

    public void SetIconSprite(string strName, int nDepth)
    {
        (m_sprIcon.SpriteName, m_sprIcon.Depth) = (strName, DEPTH + nDepth);
        // An empty name hides the picture but leaves the node and the area as they are.
        SeIconEnable(strName.Length > 0);
    }

    public void SeIconEnable(bool bEnable) => m_sprIcon.Active = bEnable;

    public void SetIconScale(float fScale) => m_sprIcon.Node.LocalScale = new(fScale);

    public void UpdateIcon(Vector2 vLocalPos, Vector2 vArea)
    {
        Node.LocalPosition = new(vLocalPos, 0);
        UpdateIconRadius(vArea);
    }

    public void UpdateIconRadius(Vector2 vArea)
    {
        // The area is a full width and height, not a radius. Below 1 it would be cut to a size of
        // 0, so it is hidden; 30.7 becomes 30. Quests that still wait show no area.
        m_sprArea.Active = vArea.X >= 1 && vArea.Y >= 1 && iconType is not (eICON_TYPE.WaitNpcQuest or eICON_TYPE.WaitNpcQuestFail);
        if (m_sprArea.Active) m_sprArea.SetSize((int)vArea.X, (int)vArea.Y);
    }

    static bool IsGimmick(eICON_TYPE eIconType) => eIconType is eICON_TYPE.GuildTerritoryGimmick or eICON_TYPE.FishingGimmick;

    IEnumerator coUpdateGuildWarDead(float fDuration)
    {
        // Radius lost per second. A radius of 15 over 1.5 seconds gives 10, so with 1 second left
        // the radius is 10.
        float rate = m_fRadius / fDuration;
        for (float left = fDuration; left > 0; left -= Clock.Delta)
        {
            m_fRadius = left * rate;
            yield return null;
        }
        SetUse(false);
    }
}
