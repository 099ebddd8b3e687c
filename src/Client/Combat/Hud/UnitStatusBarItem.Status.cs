/*
 * Works out what a unit offers the player and shows it as an icon. UpdateQuestStatus passes the
 * result of GetStatusType to ChangeStatus, which stores it and refreshes the icon, name colour and
 * health bar. GetStatusType also leaves the quest state in m_pStateInfo, from which ChangeStatus
 * picks the icon for QuestCondition, so the two belong in this order.
 */
using System.Collections.Frozen;
using Ardo.Quests;
using Ardo.Data;
using Ardo.World;
using ardo_define;
using gimmick_meta;
using npc_meta;
using unit_meta;
using static Ardo.Combat.UnitStatusUI;

namespace Ardo.Combat;

// What there is to do with the unit.
public sealed partial class UnitStatusBarItem
{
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

    /// <summary>
    /// UpdateApproachIcon reads this too: QuestDialog allows the talk sign even for a unit without
    /// an interactive icon.
    /// </summary>
    eSTATUS_TYPE m_eStatusType;
    /// <summary>
    /// Null when the last lookup found no quest state for the unit. It keeps its old value if the
    /// unit is gone, because GetStatusType returns before the lookup.
    /// </summary>
    Quest.StateInfo? m_pStateInfo;

    public eSTATUS_TYPE StatusType => m_eStatusType;

    public void UpdateQuestStatus() => ChangeStatus(GetStatusType());

    /// <summary>What a quest wants of it goes before what it is there for.</summary>
    public eSTATUS_TYPE GetStatusType()
    {
        if (Unit is not { } unit) return eSTATUS_TYPE.None;
        unit_data row = unit.p_UnitData.UnitMetaData;
        m_pStateInfo = QuestHandler.GetStateInfoByUnitMetaId(row.Meta_id);
        if (m_pStateInfo is { } wanted)
        {
            // A fulfilled count, such as 3 of 3, ends the search here: the unit doesn't fall back
            // to its store or prop status.
            if (wanted.Count >= wanted.ObjectCount) return eSTATUS_TYPE.None;
            // Units other than NPCs leave here whatever the category, so the meeting and gesture
            // cases below concern NPCs only.
            if (row.UnitType != UnitType_e.Npc) return eSTATUS_TYPE.QuestCondition;
            if (wanted.Category == QuestCategory_e.Meeting) return eSTATUS_TYPE.QuestDialog;
            if (wanted.Category == QuestCategory_e.Gesture) return eSTATUS_TYPE.QuestGesture;
            // For the remaining categories an NPC needs at least one dialogue; a missing row or an
            // empty list gives None.
            return MetaTable.Instance.Get<npc_data>(row.Unit_ex_meta_id)?.DialogueIds is { Count: > 0 } ? eSTATUS_TYPE.Dialog : eSTATUS_TYPE.None;
        }
        // The guarded NPC case must stay before the plain one, or a store would hide a quest that
        // can be accepted. NPC types without an entry in s_Stores get the enum's default value.
        return row.UnitType switch
        {
            UnitType_e.Prop => eSTATUS_TYPE.Prop,
            UnitType_e.Gimmick => eSTATUS_TYPE.GImmick,
            UnitType_e.Npc when QuestHandler.IsNpcQuestUnitAcceptAble(row.Meta_id) => eSTATUS_TYPE.NpcQuest,
            UnitType_e.Npc => s_Stores.GetValueOrDefault(MetaTable.Instance.Get<npc_data>(row.Unit_ex_meta_id)?.Npc_type ?? 0),
            _ => eSTATUS_TYPE.None,
        };
    }

    public void ChangeStatus(eSTATUS_TYPE eStatusType)
    {
        m_eStatusType = eStatusType;
        if (eStatusType == eSTATUS_TYPE.Dead) SetHelth(0, 0);
        // A case whose guard fails falls through to MarkLook, for example Dead on a unit that
        // isn't a fallen companion. A gimmick without a row or icon path gives an empty name,
        // which hides the icon below.
        string icon = eStatusType switch
        {
            eSTATUS_TYPE.QuestCondition when m_pStateInfo is { } wanted => GameDataFunc.GetQuestCategoryHudIcon(wanted.Category),
            eSTATUS_TYPE.GImmick => MetaTable.Instance.Get<gimmick_data>(Unit?.p_UnitData.UnitMetaData.Unit_ex_meta_id ?? 0)?.Icon_path ?? "",
            eSTATUS_TYPE.Dead when IsFallenCompanion => Unit!.p_UnitData[Wire.SyncVar.PC_DUNGEON_REVIVE_CNT] > 0 ? "icon_revival" : "icon_revival_disable",
            _ => MarkLook.GetStatusIconName(eStatusType),
        };
        m_sprIcon.Active = icon.Length > 0;
        m_sprIcon.SpriteName = icon;
        UpdateUnitNameColor();
        UpdateHelthBar();
    }

    /// <summary>In a dungeon others can help up who has fallen.</summary>
    bool IsFallenCompanion => UnitManager.Instance?.IsOtherPC(UnitInstantId) == true
        && DataManager.Instance.Access<Data.World>() is { IsFieldOrTown: false, IsGuildWar: false, IsColosseum: false };
}
