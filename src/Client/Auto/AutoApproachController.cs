using ardo_define;
using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using gimmick_meta;

namespace Ardo.Auto;

/// <summary>Walks to a unit and talks to it or uses it. The previous automatic play continues afterwards.</summary>
public sealed class AutoApproachController : AutoBaseController
{
    const int QUEST_LIMIT_TITLE = 900969593, QUEST_LIMIT_TEXT = 900973640;

    /// <summary>Id of the text which says that a quest of the NPC Maribel isn't offered today.</summary>
    internal const int QUEST_NOT_OFFERED = 900977603;

    /// <summary>Seconds to wait for the arrival at a travel point. If travelling isn't allowed, the server shows a message of its own.</summary>
    const float TRAVEL_WAIT = 8;

    /// <summary>Number of attempts to open Maribel's window by talking to her.</summary>
    const int MOST_TALKS = 3;

    readonly AutoHuntingGrounds m_haunts = new();

    int m_nTalks;

    /// <summary>Whether Maribel's window has opened since the controller was started.</summary>
    bool m_bWindowOpened;

    float m_fAsked;
    ApproachContollerData m_data;
    AutoActionInterAction? m_approach;

    public UnitController? ApproachUnit => m_approach?.Target;

    /// <summary>
    /// Whether the object can be used. An object that summons a boss can always be used, because it also shows its price to players who can't pay.
    /// </summary>
    public static bool CanUse(GimmickController gimmick) =>
        gimmick.IsActive && (gimmick.p_GimmickMetaData?.Popup_type == GimmickPopupType_e.SummonBoss || gimmick.IsActiveGimmick());

    /// <summary>Accepts the quest for which the character has walked to the NPC Maribel.</summary>
    internal static void AcceptQuest(ApproachContollerData data)
    {
        if (data is { eApproachType: eAPPROACH_TYPE.MaribelAccept, questMetaId: > 0 and var quest }) Accept(quest);
    }

    public override void Rest()
    {
        base.Rest();
        // A walk that the player has only interrupted doesn't count as an attempt to talk.
        if (m_approach is { IsUsed: false }) m_approach = null;
    }

    protected override bool OnBegin(PCController pc, IAutoControllerData pAutoData)
    {
        (m_data, m_approach, m_fAsked, m_nTalks, m_bWindowOpened) = ((ApproachContollerData)pAutoData, null, Clock.Time, 0, false);
        UIManager.Instance?.onOpenEvent -= OnWindowOpened;
        UIManager.Instance?.onOpenEvent += OnWindowOpened;
        m_haunts.Clear();
        if ((m_data.TargetObject is not null && pc.p_UnitState.IsGather()) || IsTooFarInDuckGame(pc)) return false;
        if (m_data.warpId != 0) NetworkManager.Instance?.cq_move_warppoint(m_data.warpId, m_data.zoneMetaId);
        return m_data.TargetObject is { } unit ? GoUpTo(unit) : m_data is { targetUnitId: > 0, zoneMetaId: > 0 };
    }

    protected override bool OnUpdate(PCController pc)
    {
        if (m_approach is not null) return Actions.IsAction(eACTION.InterAction) || Finish();
        if (m_data.targetUnitId == 0) return m_data.TargetObject.Live() is { } pressed && GoUpTo(pressed);
        if (m_data.zoneMetaId != World.ZoneMetaID) return m_data.warpId != 0 ? Clock.Time - m_fAsked < TRAVEL_WAIT
            : ProcessWarp(m_data.zoneMetaId, World.GetSpawnerPositionToTargetID(m_data.zoneMetaId, m_data.targetUnitId).AsVector3());
        if (UnitManager.Instance?.GetUnitByUnitMetaID(m_data.targetUnitId) is { } unit) return GoUpTo(unit);
        return m_haunts.Next(pc.p_Transform.Position, [m_data.targetUnitId]) is var (place, radius) && SetMoveState(pc, place, radius);
    }

    bool IsTooFarInDuckGame(PCController pc) => m_data.TargetObject is { } unit
        && DataManager.Instance.Access<MiniGame>().MiniGameMeta?.Type == minigame_meta.minigame_type.crazyduck && World.IsMiniGame
        && WalkPath.Distance(pc.p_Transform.Position, unit.p_Transform.Position) > ConfigManager.Instance.config.minigame.crazy_duck.approach_distance;

    protected override void OnEnd() => UIManager.Instance?.onOpenEvent -= OnWindowOpened;

    void OnWindowOpened(eUI_TYPE type) => m_bWindowOpened |= type == eUI_TYPE.QuestEvent;

    bool GoUpTo(UnitController unit)
    {
        if (unit is GimmickController gimmick && !CanUse(gimmick)) return false;
        Actions.ChangeAction(m_approach = new(unit, ride: m_data.TargetObject is null));
        return true;
    }

    bool Finish()
    {
        // The player may have closed Maribel's window already. Then the character must not open it again.
        if (m_data is { eApproachType: eAPPROACH_TYPE.MaribelMove, TargetObject: null } && !m_bWindowOpened && !IdleWindowCloser.IsOpen(eUI_TYPE.QuestEvent))
        {
            // Maribel's window doesn't open while another window is open. The character talks to her again when that window has closed.
            if (!UIManager.CanOpen(eUI_TYPE.QuestEvent)) return true;
            m_approach = null;
            return ++m_nTalks < MOST_TALKS;
        }
        if (m_approach is { IsUsed: true }) AcceptQuest(m_data);
        return false;
    }

    /// <summary>Walks to the NPC who offers a Maribel quest, even if that NPC is in another zone.</summary>
    /// <param name="quest">The Maribel quest.</param>
    /// <param name="wish">Whether to accept the quest there, or only to open Maribel's window.</param>
    internal static void GoToQuestNpc(quest_meta.quest_data quest, eAPPROACH_TYPE wish)
    {
        AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(quest.Unit_meta_id, quest.StartZone, wish, quest.Meta_id));
    }

    /// <summary>
    /// Accepts a Maribel quest, or tells the player why that isn't possible: the quest isn't offered today, or the player has too many quests of this kind
    /// already.
    /// </summary>
    internal static void Accept(int quest)
    {
        QuestHandler quests = QuestManager.Instance.GetQuestHandler;
        UIManager.Instance?.Close(eUI_TYPE.QuestEventPopup);
        if (!quests.IsCurrentMaribelQuest(quest)) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(QUEST_NOT_OFFERED));
        else if (QuestManager.IsFull(QuestType_e.Maribel)) MsgBoxUI.Show(LocalizeText.Translation(QUEST_LIMIT_TITLE),
            LocalizeText.Translation(QUEST_LIMIT_TEXT));
        else NetworkManager.Instance?.cq_start_quest_at_menu(0, quest);
    }
}
