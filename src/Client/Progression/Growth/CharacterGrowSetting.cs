using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using dungeon_meta;

namespace Ardo.Progression;

/// <summary>Lists the areas in which a character can grow, with a grade for each and one for the total.</summary>
public sealed class CharacterGrowSetting : Component, ICharacterUISetting
{
    public RowPool<GrowthArea> m_grid = null!;
    public List<Label> m_listRanks = [];

    /// <summary>Visible if something can be improved in one of the areas.</summary>
    public Node m_objBadge = null!;

    readonly MessageSubscriptions m_messages = new();

    /// <summary>The type of dungeon that opens once the server has sent the state of the dungeons; null for none.</summary>
    DungeonType_e? m_eDungeonType;

    public enum eGROWTH
    {
        SKILL,
        EQUIP,
        COMBATMISSION,
        POTENTIAL,
        REINFORCE,
        PLATE,
        SOCKET,
        VEHICLE,
        PET,
        SPECIALIZATION,
        COSTUME,
        MAX,
    }

    public void Initialize()
    {
        List<GrowthArea> areas = GrowthArea.Of(DataManager.Instance.Access<CharacterInfo>(), DataManager.Instance.Access<CharacterInfo>().IsMine);
        m_grid.Fill(areas);
        m_objBadge.Active = areas.Exists(area => area.HasBadge);
        string grade = GrowthArea.GetGrade(areas.Sum(area => area.Ratio) / Math.Max(1, areas.Count));
        foreach (Label rank in m_listRanks) rank.ShowGrade(grade);
    }

    /// <summary>Requests the state of the dungeons, and then opens their window for one type.</summary>
    public void OpenDungeon(DungeonType_e type)
    {
        m_eDungeonType = type;
        NetworkManager.Instance?.cq_dungeon_select_info(AreaType_e.Dungeon);
    }

    protected override void OnCreated() => m_messages.On<Message.GuideGrowUpDungeon>(_ => OnGuideGrowupDungeon());

    protected override void OnDestroyed() => m_messages.Release();

    void OnGuideGrowupDungeon()
    {
        if (m_eDungeonType is not { } type) return;
        m_eDungeonType = null;
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.DungeonUI) != true) UIManager.Instance?.Open(eUI_TYPE.DungeonUI, new DungeonParam(type));
    }
}
