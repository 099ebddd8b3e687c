/*
 * Chooses the icon above a unit from its type, its quest state and its NPC type. GetStatusType
 * works out the type and, as a side effect, stores the quest state in m_pStateInfo. ChangeStatus
 * then stores the type, turns it into a sprite name and refreshes what depends on it: the
 * clickable area, name color and health bar. The sprite lookup reads m_pStateInfo and m_eProgress,
 * so both must be up to date before ChangeStatus runs.
 */
using System.Collections.Frozen;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Quests;
using Ardo.Runs;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using gimmick_meta;
using npc_meta;
using quest_meta;
using questextension_meta;
using skill_meta;
using unit_meta;
using static Ardo.Combat.UnitStatusUI;

namespace Ardo.Combat;

// The icon for what the player can do with the unit.
public sealed partial class UnitStatusBarItem
{
    /// <summary>
    /// Consulted last in GetStatusType. An NPC type without an entry yields the enum's default,
    /// None.
    /// </summary>
    static readonly FrozenDictionary<NpcType_e, eSTATUS_TYPE> s_Stores = new Dictionary<NpcType_e, eSTATUS_TYPE>
    {
        [NpcType_e.fishingStore] = eSTATUS_TYPE.StoreFishing,
        [NpcType_e.farm_store] = eSTATUS_TYPE.StoreFarm,
        [NpcType_e.spa_store] = eSTATUS_TYPE.StoreSpa,
        [NpcType_e.event_store] = eSTATUS_TYPE.StoreEvent,
        [NpcType_e.colosseum_store] = eSTATUS_TYPE.StoreColosseum,
        [NpcType_e.seafishing_marina] = eSTATUS_TYPE.SeaFishing,
        [NpcType_e.highmission_store] = eSTATUS_TYPE.StoreHighMission,
        [NpcType_e.donation_store] = eSTATUS_TYPE.DonationNPC,
        [NpcType_e.field_pvp_store] = eSTATUS_TYPE.StoreFieldPVP,
    }.ToFrozenDictionary();

    /// <summary>The icon for what the player can do here: talk, quest, shop and so on.</summary>
    public Sprite m_sprIcon = null!;

    /// <summary>The clickable area on the icon; also used to revive another player.</summary>
    public UnitStatusItemTouch m_pHelp = null!;

    /// <summary>
    /// Also read outside the icon code: QuestCondition brings up an enabled health bar before any
    /// damage, and GivesWay checks it for gimmicks, props and crops.
    /// </summary>
    eSTATUS_TYPE m_eStatusType;
    /// <summary>
    /// Belongs to the latest GetStatusType call. Calling ChangeStatus directly with another type
    /// leaves it unchanged.
    /// </summary>
    Quest.StateInfo? m_pStateInfo;

    public eSTATUS_TYPE StatusType => m_eStatusType;

    /// <summary>Updates the icon after quest changes. A dead unit keeps its icon.</summary>
    public void UpdateQuestStatus()
    {
        // Leaving Dead therefore takes a direct ChangeStatus call, as SetUpdateStatus makes on
        // revival.
        if (m_eStatusType != eSTATUS_TYPE.Dead) ChangeStatus(GetStatusType(UnitInstantId));
    }

    /// <summary>Returns the icon type for a unit. A quest objective takes precedence over the unit's usual purpose.</summary>
    public eSTATUS_TYPE GetStatusType(int nUnitInstanceId)
    {
        if (UnitManager.Instance?.GetUnit(nUnitInstanceId)?.p_UnitData.UnitMetaData is not { } row) return eSTATUS_TYPE.None;
        m_pStateInfo = QuestHandler.GetStateInfoByUnitMetaId(row.Meta_id);
        // With 3 of 3 objects done the unit gets no icon, not even its usual one; with 2 of 3 the
        // search goes on. Without quest state both sides are null, the comparison is false, and
        // the search goes on too.
        if (m_pStateInfo?.Count >= m_pStateInfo?.ObjectCount) return eSTATUS_TYPE.None;
        // QuestAbout needs the state's category, so it must run before the state is cleared.
        // Clearing it sends the unit to the arms for its usual purpose below.
        if (QuestAbout(row) is { } quest && ArdoEx.CheckLastQuest(quest)) m_pStateInfo = null;
        // Unit_ex_meta_id is also used as a key into gimmick_data, so it is looked up as an NPC
        // only after the type check.
        npc_data? npc = row.UnitType == UnitType_e.Npc ? MetaTable.Instance.Get<npc_data>(row.Unit_ex_meta_id) : null;
        // The first matching arm wins. An NPC with quest state never reaches the shop lookup, and
        // one offering a quest shows NpcQuest before its shop. A gimmick with quest state gives
        // QuestCondition, and without it GImmick.
        return (row.UnitType, m_pStateInfo?.Category) switch
        {
            (UnitType_e.Npc, QuestCategory_e.Meeting) => eSTATUS_TYPE.QuestDialog,
            (UnitType_e.Npc, QuestCategory_e.Gesture) => eSTATUS_TYPE.QuestGesture,
            (UnitType_e.Npc, not null) => npc?.DialogueIds is { Count: > 0 } ? eSTATUS_TYPE.Dialog : eSTATUS_TYPE.None,
            (_, not null) => eSTATUS_TYPE.QuestCondition,
            (UnitType_e.Prop, _) => eSTATUS_TYPE.Prop,
            (UnitType_e.Gimmick, _) => eSTATUS_TYPE.GImmick,
            (UnitType_e.Crops, _) => eSTATUS_TYPE.Crop,
            (UnitType_e.Npc, _) when QuestHandler.IsNpcQuestUnitAcceptAble(row.Meta_id) => eSTATUS_TYPE.NpcQuest,
            _ => s_Stores.GetValueOrDefault(npc?.Npc_type ?? 0),
        };
    }

    public void ChangeStatus(eSTATUS_TYPE eStatusType)
    {
        // Stored first, because SetUpSign and UpdateHelthBar below read the field.
        m_eStatusType = eStatusType;
        // Lets the health bar run down to empty; does nothing if health is off for this bar.
        if (eStatusType == eSTATUS_TYPE.Dead) SetHelth(0, 0);
        m_sprIcon.SpriteName = GetStatusIconName(eStatusType);
        // An empty sprite name is how the lookup asks for no icon, while the status type itself
        // stays set.
        m_sprIcon.Active = m_sprIcon.SpriteName.Length > 0;
        SetUpSign();
        UpdateUnitNameColor();
        UpdateHelthBar();
    }

    /// <summary>
    /// Passing null switches the area off, so it stops covering any screen position.
    /// </summary>
    void SetUpSign() => m_pHelp.SetController(
        m_bApproachUnit || (m_eStatusType == eSTATUS_TYPE.Dead && UnitManager.Instance?.IsOtherPC(UnitInstantId) == true) ? Unit : null);

    /// <summary>Returns the icon's sprite name. If a quest asks for a gesture, that gesture's icon is used.</summary>
    public string GetQuestDialogIconName(eSTATUS_TYPE eStatusType)
    {
        if (eStatusType != eSTATUS_TYPE.QuestGesture) return MarkLook.GetStatusIconName(eStatusType);
        int? character = UnitManager.Instance?.PC?.p_UnitData.UnitMetaData.Unit_ex_meta_id;
        // The search goes from the quest to its extension row, then to the pattern for the
        // player's own character, and from there to the gesture's skill row.
        questextension_data? more = MetaTable.Instance.Get<questextension_data>(QuestAbout(UnitMetaData)?.Questextension_meta_id ?? 0);
        int gesture = more?.Gesture_patterns?.Find(pattern => pattern.Character_meta_id == character)?.Gesture_meta_id ?? 0;
        // Matches only "motion" plus a single digit from 2 to 6: "motion4" gives
        // "quest_icon_motion_04", while "motion1" and "motion10" get the general icon.
        return MetaTable.Instance.Get<skill_data>(gesture)?.IconPath is [.. "motion", >= '2' and <= '6' and var number]
            ? $"quest_icon_motion_0{number}"
            : MarkLook.GetStatusIconName(eStatusType);
    }

    /// <summary>
    /// When a guard fails, the type falls through to a later arm. StoreHighMission gives "" while
    /// its content is closed, which hides the icon, and takes the MarkLook name once it is open.
    /// </summary>
    string GetStatusIconName(eSTATUS_TYPE eStatusType) => eStatusType switch
    {
        eSTATUS_TYPE.Dialog or eSTATUS_TYPE.QuestDialog or eSTATUS_TYPE.QuestGesture => GetQuestDialogIconName(eStatusType),
        eSTATUS_TYPE.QuestCondition when m_pStateInfo?.Category == QuestCategory_e.MultipleActive && GimmickIcon.Length > 0 => GimmickIcon,
        eSTATUS_TYPE.QuestCondition when m_pStateInfo is { } wanted => GameDataFunc.GetQuestCategoryHudIcon(wanted.Category),
        eSTATUS_TYPE.GImmick when !RunProcessor.IsGame || RunProcessor.Current!.ShowsObjectIcons => GimmickIcon,
        eSTATUS_TYPE.Dead when IsFallenCompanion =>
            Unit!.p_UnitData[SyncVar.PC_DUNGEON_REVIVE_CNT] > 0 ? "icon_revival" : "icon_revival_disable",
        eSTATUS_TYPE.Crop => GetCropIconName(m_eProgress),
        eSTATUS_TYPE.StoreHighMission when !IsOpen(DisplayUIType_e.HightMission) => "",
        eSTATUS_TYPE.DonationNPC when !IsOpen(DisplayUIType_e.Donation) => "",
        eSTATUS_TYPE.StoreFieldPVP when !IsOpen(DisplayUIType_e.Cresthollow) || !IsOpen(DisplayUIType_e.field_pvp) => "",
        _ => MarkLook.GetStatusIconName(eStatusType),
    };

    string GimmickIcon => MetaTable.Instance.Get<gimmick_data>(UnitMetaData?.Unit_ex_meta_id ?? 0)?.Icon_path ?? "";

    /// <summary>Whether the unit is another player, in a zone where players can revive each other.</summary>
    bool IsFallenCompanion =>
        UnitManager.Instance?.IsOtherPC(UnitInstantId) == true && World is { IsFieldOrTown: false, IsGuildWar: false, IsColosseum: false };

    /// <summary>
    /// Null when no quest state is stored, so the result depends on the latest GetStatusType call
    /// as well as on the row.
    /// </summary>
    quest_data? QuestAbout(unit_data? row) => row is not null && m_pStateInfo is { } wanted
        ? MetaTable.Instance.Get<quest_data>(QuestManager.GetQuestMetaIdByUnit(row.Meta_id, wanted.Category))
        : null;

    static bool IsOpen(DisplayUIType_e eContent) => ContentsOpenManager.Instance.IsOpenContentsFromUIType(eContent);
}
