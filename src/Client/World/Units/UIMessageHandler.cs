using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using money_meta;
using warppoint_meta;

namespace Ardo.World;

/// <summary>Asks the player questions that events in the world cause, for example how to revive his character, or whether to save a warp point.</summary>
public sealed class UIMessageHandler : Component
{
    /// <summary>Seconds after the character's death until the question how to revive him opens.</summary>
    const float DEAD_TIME = 2;

    const int LEAVE_DUNGEON = 20808, ASK_LEAVE = 76702;
    const int HERE_ALREADY = 20817, NEEDS_QUEST = 20818, ASK_SAVE = 20816, TITLE = 20820, ASK_TITLE = 20819, NO_STONE = 52264,
        STAND_UP = 20830, ASK_DECLINE = 52265;

    /// <summary>Windows that are open when a battle is over.</summary>
    static readonly eUI_TYPE[] s_ends =
        [eUI_TYPE.GuildWarResultPopup, eUI_TYPE.ColosseumWinnerLabel, eUI_TYPE.ColosseumWinnerDual, eUI_TYPE.ColosseumWinnerTeam,
            eUI_TYPE.ColosseumWinnerFreeForAll, eUI_TYPE.ColosseumResult];

    /// <summary>While one of these windows is open, the question how to revive isn't opened.</summary>
    static readonly eUI_TYPE[] s_asides =
        [eUI_TYPE.MsgBoxRevival, eUI_TYPE.MoneyMsgBox, eUI_TYPE.MsgBoxNetworkError, eUI_TYPE.SleepMode, eUI_TYPE.DungeonResult,
            eUI_TYPE.DarklairResult];

    static readonly ardo_msg.Id_e[] s_answers =
        [ardo_msg.Id_e.sa_zone_revival, ardo_msg.Id_e.sa_dungeon_cancel, ardo_msg.Id_e.sa_zone_leave, ardo_msg.Id_e.sn_event_zone_change];

    readonly List<IDisposable> m_listHandler = [];

    float m_fDown;

    /// <summary>Whether an open message box belongs to the question how to revive the character. The question isn't repeated until the box is closed.</summary>
    bool m_bReads;

    /// <summary>Revives the character without asking how.</summary>
    public static void ReqRespawn() => Revive(ReviveType_e.Auto);

    protected override void OnCreated()
    {
        if (MessageManager.Instance is not { } messages) return;
        m_listHandler.Add(messages.On<Message.GameShowRevival>(OnShowRevival));
        m_listHandler.Add(messages.On<Message.GameSaveWarppoint>(OnSaveWarppoint));
        m_listHandler.Add(messages.On<Message.GameEnableEmoticon>(OnShowEmoticon));
        m_listHandler.Add(messages.On<Message.GameEnableProud>(OnShowProud));
        m_listHandler.Add(messages.On<Message.CharChoiceEnable>(message => OnShowCharChoice(message.arrInstantId ?? [])));
        m_listHandler.Add(messages.On<Message.GameNoticeMessage>(message => InGameNoticeUI.ShowFeedbackMessage(message.strMessage)));
    }

    protected override void OnDestroyed() => m_listHandler.ForEach(handler => handler.Dispose());

    /// <summary>Asks how to revive the character when he has been dead for <see cref="DEAD_TIME"/> seconds without a question or a pending answer.</summary>
    protected override void Update()
    {
        m_fDown = IsForgotten ? m_fDown + Clock.Delta : 0;
        if (m_fDown < DEAD_TIME) return;
        m_fDown = 0;
        OwnDeath();
    }

    /// <summary>
    /// Whether the character is dead, but the player isn't being asked and no answer is pending. The question waits until the player has seen the result of an
    /// upgrade. Mini-games and battles revive players in their own ways.
    /// </summary>
    bool IsForgotten =>
        IsDown && UnitManager.Instance!.PC!.p_UnitState.CurrentState != UnitState.eSTATE.DeadPvp
        && DataManager.Instance.Access<Data.World>() is { IsFieldOrTown: true } or { IsDungeon: true }
        && WaitManager.WaitRevivalPopup()
        && UIManager.Instance is { } ui && !Array.Exists(s_asides, ui.IsOpenUI) && !(m_bReads && ui.IsOpenUI(eUI_TYPE.MsgBox))
        && NetworkManager.Instance is { } network && !Array.Exists(s_answers, network.IsWaitingFor);

    static bool IsDown => UnitManager.Instance?.PC?.p_UnitState.IsDead() == true;

    static bool IsBattleOver => UIManager.Instance is { } ui && Array.Exists(s_ends, ui.IsOpenUI);

    static void Open(Action onResurrection, Action onCancel, string strOtherName = "") =>
        UIManager.Instance?.Open<MsgBoxUI_Revival, MsgBoxUI_Revival.RevivalParam>(eUI_TYPE.MsgBoxRevival, new(onResurrection, onCancel, strOtherName));

    /// <summary>
    /// Asks the server to revive the character. If he is still dead afterwards, for example because the helping player is gone, the question opens again.
    /// </summary>
    static void Revive(ReviveType_e type, int nOther = 0) => NetworkManager.Instance?.cq_zone_revival(type, nOther, answer: 0);

    void OnShowRevival(Message.GameShowRevival message)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        if (world.ZoneType is AreaType_e.GuildWar or AreaType_e.TerritoryWar or AreaType_e.Colosseum) ShowWayBack(world.ZoneType);
        else if (message.isOtherPcRevival) OfferOfOther(message.other_instant_id);
        else
        {
            // Closes a question from before the character's death. The new one opens after DEAD_TIME, unless another player's offer comes first.
            UIManager.Instance?.Close(eUI_TYPE.MsgBoxRevival);
        }
    }

    /// <summary>Shows the seconds until the server revives the player in a team battle, unless the battle is over.</summary>
    static void ShowWayBack(AreaType_e place)
    {
        int seconds = (GuildLookups.BattleMeta?.Respawn_delay_time ?? 0) / 1000;
        if (seconds == 0 || IsBattleOver) return;
        if (place == AreaType_e.Colosseum)
        {
            UIManager.Instance?.Open(eUI_TYPE.ColosseumDie, new ColosseumDieParam(seconds));
            return;
        }
        UIManager.Instance?.Open<CountdownUI, CountdownUI.CountdownParam>(eUI_TYPE.Countdown,
            new(CountdownUI.eContents.Etc, SelfClose: true, UseBlock: false, endCallback: null));
        MessageSender.Instance.CountdownCount(seconds, withStart: false);
    }

    /// <summary>Asks whether another player may revive the character. Declining has to be confirmed.</summary>
    void OfferOfOther(int nOther)
    {
        if (!IsDown) return;
        if (UnitManager.Instance?.GetUnit(nOther) is not { } other)
        {
            OwnDeath();
            return;
        }
        UIManager.Instance?.Close(eUI_TYPE.MoneyMsgBox);
        UIManager.Instance?.Close(eUI_TYPE.MsgBoxRevival);
        Open(() => Revive(ReviveType_e.Other, nOther), Decline, other.p_UnitData.UnitName);
        m_bReads = true;

        void Decline() => MsgBoxUI.ShowTwoButtonMessage("", LocalizeText.Translation(ASK_DECLINE), () =>
        {
            NetworkManager.Instance?.cq_zone_revival_cancel();
            OwnDeath();
        }, () => OfferOfOther(nOther));
    }

    void OwnDeath()
    {
        if (!IsDown || !UnitState.CanRevival()) return;
        m_bReads = false;
        Open(ReviveHere, DataManager.Instance.Access<Data.World>().IsDungeon ? OnDungeonExit : () => Revive(ReviveType_e.Point));
    }

    void OnDungeonExit()
    {
        m_bReads = true;
        MsgBoxUI.ShowTwoButtonMessage(
            LocalizeText.Translation(LEAVE_DUNGEON), LocalizeText.Translation(ASK_LEAVE), static () => RunKind.Current?.GiveUp(), OwnDeath);
    }

    /// <summary>Revives the character where he is. That costs an item, or diamonds if the player has none.</summary>
    void ReviveHere()
    {
        if (ItemManager.GetItemTotalCount(ItemManager.GetRevivaItemId()) > 0)
        {
            Revive(ReviveType_e.Curr);
            return;
        }
        int cost = ItemManager.GetRevivaItemCost();
        if (DataManager.Instance.Player?[SyncVar.PC_DIAMOND] >= cost)
        {
            UIManager.Instance?.Open<MoneyMsgBoxUI, MoneyMsgBoxUI.MoneyMsgBoxParam>(eUI_TYPE.MoneyMsgBox, new MoneyMsgBoxUI.MoneyMsgBoxMoneyParam(
                LocalizeText.Translation(STAND_UP), LocalizeText.Translation(NO_STONE), money_type_e.diamond, cost, () => Revive(ReviveType_e.Curr), OwnDeath));
            return;
        }
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_STONE));
    }

    static void OnShowEmoticon(Message.GameEnableEmoticon message) =>
        UIManager.Instance?.Open<UnitEmoticonUI, UnitEmoticonUI.UnitEmoticonParam>(eUI_TYPE.UnitEmoticon, new(message.nUnitInstantId, message.nEmoticonMetaId));

    static void OnShowProud(Message.GameEnableProud message) =>
        UIManager.Instance?.Open<UnitProudUI, UnitProudUI.UnitProudParam>(eUI_TYPE.UnitProud, new(message.nUnitInstantId, message.nItemMetaId));

    /// <summary>Opens the menu for players who were tapped. In a dungeon it opens only for dead players.</summary>
    static void OnShowCharChoice(int[] arrInstantId)
    {
        if (UnitManager.Instance is not { } units) return;
        bool dungeon = DataManager.Instance.Access<Data.World>().IsDungeon;
        List<int> players = [.. arrInstantId.Where(id => units.IsOtherPC(id) && (!dungeon || units.GetUnit(id)!.p_UnitState.IsDead()))];
        if (players is [int only]) PlayerTap.SetNextPopup(only);
        else if (players.Count > 1) UIManager.Instance?.Open(eUI_TYPE.UserChoiceMulti, new UserChoiceMultiParam(players));
    }

    /// <summary>Asks whether to save a warp point. If the player is busy, the question waits, and is dropped if he has left the place.</summary>
    static void OnSaveWarppoint(Message.GameSaveWarppoint message) => WaitManager.Instance.OnRunWaitAction(
        nameof(OnSaveWarppoint),
        [() => !StandsAt(message.nNextWarppoint) || !(QuestProcessor.IsBusy() || AutoPlayManager.Instance.IsAuto || AutoPlayManager.Instance.IsAutoQuest())],
        () =>
        {
            if (StandsAt(message.nNextWarppoint)) AskWayHome(message);
        }, bReplace: true);

    static bool StandsAt(int point) =>
        MetaTable.Instance.Get<warppoint_data>(point) is { Position: { } place } row && row.Zone_meta_id == DataManager.Instance.Access<Data.World>().ZoneMetaID
        && UnitManager.Instance?.PC is { } pc && Vector3.Distance(pc.p_Transform.Position, new((float)place.X, (float)place.Y, (float)place.Z)) <= row.Radius;

    static void AskWayHome(Message.GameSaveWarppoint message)
    {
        (int now, int next) = (message.nCurWarppoint, message.nNextWarppoint);
        warppoint_data? point = MetaTable.Instance.Get<warppoint_data>(next);
        if (now == next) MsgBoxUI.Show(LocalizeText.Translation(TITLE), LocalizeText.Translation(HERE_ALREADY));
        else if (point?.Prior_quest_id is > 0 and var quest && !DataManager.Instance.Access<Quest>().IsComplete(quest))
            MsgBoxUI.Show(LocalizeText.Translation(TITLE),
                LocalizeText.Translation(NEEDS_QUEST, MetaTable.Instance.Get<quest_meta.quest_data>(quest)?.Meta_name));
        else
            MsgBoxUI.ShowTwoButtonMessage(
                LocalizeText.Translation(ASK_TITLE),
                LocalizeText.Translation(ASK_SAVE, MetaTable.Instance.Get<warppoint_data>(now)?.WarpPoint_Name, point?.WarpPoint_Name),
                () => NetworkManager.Instance?.cq_save_warppoint(next));
    }
}
