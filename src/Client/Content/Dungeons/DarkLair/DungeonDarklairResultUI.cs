using Ardo.Data;
using Ardo.Items;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_dungeon;
using dungeon_meta;
using dungeon_step_meta;
using item_meta;

namespace Ardo.Content;

/// <summary>Shows the result of a floor of the dark lair. The next floor can be started by the player or automatically.</summary>
public sealed class DungeonDarklairResultUI : UIBase2D, IUIParam<DungeonDarklairResultUI.Param>
{
    const int NEXT = 901014880, AGAIN = 901014881, BY_HAND = 901021004, STARTS_IN = 86151, FROM_LEVEL = 21819, TOP = 86155, NO_TIME = -1, WAIT = 5;

    public Button m_btnExit = null!, m_btnPlay = null!;
    public Label m_lblDungeonNames = null!, m_lblNeedTicket = null!, m_lblPlay = null!, m_lblTime = null!, m_lblAutoCount = null!;
    public TextureWidget m_texTicket = null!;
    public Node m_objSuccess = null!, m_objFailed = null!, m_objNextBoss = null!, m_objTime = null!;

    /// <summary>Says that the list of floors has a reward box for this floor.</summary>
    public Node m_objBox = null!;
    public RowPool<RewardItem.IRewardData> m_gridReward = null!;

    /// <summary>Cards for a choice between rewards on this floor and on the next one. Hidden, because rewards are chosen in the list of floors.</summary>
    public DungeonDarklairResultGroup m_grpCurrent = null!, m_grpNext = null!;
    public Toggle m_chbAuto = null!;

    dungeon_step_data? m_playStep;
    bool m_bCanPlay;
    Routine? m_coAuto;

    static Dungeon Run => DataManager.Instance.Access<Dungeon>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.DarklairResult;

    public override void Initialize()
    {
        m_grpCurrent.Node.Active = m_grpNext.Node.Active = false;
        m_chbAuto.Changed.Add(OnChangeAuto);
        // The button stays enabled until the server accepts, so that the player can try again after a refusal.
        On<Message.DungeonEnterOrMatching>(() => m_btnPlay.isEnabled = false);
        On<Message.DungeonResult>(message =>
        {
            if (message.dungeonComplete.Reward is { } reward) ShowSuccess(reward, message.dungeonComplete.Play_time_ms);
        });
    }

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public void Set(Param param)
    {
        ResultStage.Show(param.targetCam);
        param.targetCam.Live()?.Node.Get<ClipPlayer>()?.Enabled = true;
        (m_objSuccess.Active, m_objFailed.Active) = (param.isSuccess, !param.isSuccess);
        StopAuto();
        ShowFloor(param.isSuccess);
        DungeonManager.Instance.HideUI();
        // After a defeat, the boss's health gauge is still open.
        UIManager.Instance?.Close(eUI_TYPE.BossHp);
        InputManager.Instance?.BlockInput(false, DungeonManager.Instance.pDungeonProcessor);
        ShowPlayer(param);
        if (param.isSuccess) ShowSuccess(param.dungeonComplete?.Reward, param.dungeonComplete?.Play_time_ms ?? NO_TIME);
        else m_chbAuto.Set(false, notify: false);
    }

    /// <summary>Prepares the next floor after a success, or the same floor after a failure.</summary>
    void ShowFloor(bool isSuccess)
    {
        m_objTime.Active = m_objNextBoss.Active = m_objBox.Active = false;
        m_gridReward.Fill([]);
        if (Run is not { DungeonMeta: { } lair, DungeonStepMeta: { } floor }) return;
        List<int> floors = lair.Step_meta_ids ?? [];
        dungeon_step_data? next = MetaTable.Instance.Get<dungeon_step_data>(floors.ElementAtOrDefault(floors.IndexOf(floor.Meta_id) + 1));
        int held = InventoryManager.GetInventoryItemCount(floor.Need_item_meta_id);
        m_lblDungeonNames.Text = floor.Meta_name ?? "";
        m_playStep = isSuccess ? next : floor;
        // ClosedReason is ignored, because it is outdated here: it is updated only with the dungeon list, not when a floor is completed.
        string why = m_playStep is null ? LocalizeText.Translation(TOP)
            : EntryProblems.TextOf(DungeonManager.EntryRequirementsOf(lair, m_playStep) with { ClosedReason = null });
        m_bCanPlay = why == "";
        if (DataManager.Instance.Player?.Level < m_playStep?.LimitLevel) m_lblAutoCount.Text = LocalizeText.Translation(FROM_LEVEL, m_playStep.LimitLevel);
        m_lblPlay.Text = LocalizeText.Translation(isSuccess ? NEXT : AGAIN);
        m_btnPlay.DisabledReason = why;
        m_texTicket.mainTexture = ItemManager.GetIconTexture(MetaTable.Instance.Get<item_data>(floor.Need_item_meta_id));
        m_lblNeedTicket.Text = $"({UiFormat.Ratio(held, floor.Need_item_count)})";
        m_chbAuto.Set(Run.GetAutoPlayDungeonFlag(DungeonType_e.DarkLair), notify: false);
    }

    static void ShowPlayer(Param param)
    {
        if (param.playerView.Live() is not { } player) return;
        player.Node.Active = true;
        ResultStage.ShowAside(param.targetCam, player);
        player.PlayAnim(param.isSuccess ? ResultStage.CHEER : ResultStage.IDLE, bInQueue: false);
        if (param.isSuccess) player.PlayAnim(ResultStage.IDLE, bInQueue: true);
    }

    void ShowSuccess(Reward? reward, int playTimeMs)
    {
        m_objTime.Active = playTimeMs >= 1;
        m_lblTime.Text = UiFormat.Minutes(playTimeMs / 1000);
        if (reward is null) return;
        m_gridReward.Fill(
        [
            .. (reward.Asset_rewards ?? []).Where(asset => asset.Value > 0).Select(RewardItem.RewardTypeData.GetRewardType),
            .. (reward.Items ?? []).Select(RewardItem.RewardItemData.GetRewardItemData),
        ]);
        m_objBox.Active = DungeonManager.Instance.GetDarklairReward(Run.DungeonStepMeta?.Zone_meta_id ?? 0) is { Normal_reward_meta_id: < 1 };
        StopAuto();
        m_objNextBoss.Active = DarkLairFloorData.HasNote(m_playStep);
        if (m_objNextBoss.Active)
        {
            Run.SetAutoPlayDungeonFlag(DungeonType_e.DarkLair, false);
            m_chbAuto.Set(false, notify: false);
        }
        else if (m_bCanPlay && Run.GetAutoPlayDungeonFlag(DungeonType_e.DarkLair)) m_coAuto = StartRoutine(coAuto());
    }

    IEnumerator coAuto()
    {
        for (int left = WAIT; left > 0; left--)
        {
            m_lblAutoCount.Text = LocalizeText.Translation(STARTS_IN, left);
            yield return Wait.RealSeconds(1);
        }
        OnClickPlay();
    }

    /// <summary>Cancels the automatic start. Called for each action of the player.</summary>
    void StopAuto()
    {
        if (m_coAuto is not { } counts) return;
        counts.Stop();
        (m_coAuto, m_lblAutoCount.Text) = (null, "");
    }

    [Bound]
    void OnClickExit()
    {
        StopAuto();
        Run.SetAutoPlayDungeonFlag(DungeonType_e.DarkLair, false);
        RunExit.Ask();
    }

    [Bound]
    void OnClickPlay()
    {
        StopAuto();
        if (m_playStep is { } step) RunEntry.RequestEntry(step.Meta_id, step.Zone_meta_id);
    }

    void OnChangeAuto()
    {
        if (!m_chbAuto.Value) StopAuto();
        else if (DarkLairFloorData.HasNote(m_playStep))
        {
            m_chbAuto.Set(false, notify: false);
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BY_HAND));
            return;
        }
        Run.SetAutoPlayDungeonFlag(DungeonType_e.DarkLair, m_chbAuto.Value);
    }

    public sealed record Param(bool isSuccess, int playTimeMs, Camera? targetCam, sa_dungeon_complete? dungeonComplete, PlayerView? playerView);
}
