using Ardo.Auto;
using Ardo.CutScenes;
using Ardo.Data;
using Ardo.Options;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_dungeon;

namespace Ardo.Content;

/// <summary>Controls a run in a dungeon: start, introduction of the boss, end and result.</summary>
public abstract class DungeonProcessor : RunProcessor
{
    /// <summary>Seconds between the boss's death and the result window, and the maximum time to wait for a cut scene or effect.</summary>
    const float LIES = 2, LONGEST_WAIT = 15;

    /// <summary>The cut scene for bosses that have no cut scene of their own. It starts after <see cref="HAS_COME"/> seconds.</summary>
    const string ENTRANCE = "bundle/cutscene/entrance", DUNGON_AUTO_PlAY_STATE = "Dungeon_Auto_Play_State";
    const float HAS_COME = 0.15f;

    static readonly eUI_TYPE[] s_play =
    [
        eUI_TYPE.DevCheat, eUI_TYPE.MsgBox, eUI_TYPE.MsgBoxRevival, eUI_TYPE.DungeonOption, eUI_TYPE.ExitColosseum, eUI_TYPE.RoleSkill,
        eUI_TYPE.GameBoard, eUI_TYPE.ChatUI, eUI_TYPE.UnitStatus,
    ];

    static readonly eUI_TYPE[] s_passing =
        [eUI_TYPE.OptionMain, eUI_TYPE.DungeonOption, eUI_TYPE.Picture, eUI_TYPE.MsgBoxRevival, eUI_TYPE.StoreMsgBox, eUI_TYPE.BossHp,
            eUI_TYPE.DungeonBossNotice, eUI_TYPE.ItemToolTip];

    protected sa_dungeon_complete? m_dungeonComplete;

    sn_dungeon_vote_info? m_voteInfo;
    PlayerView? m_playerview;
    Routine? m_coWaitForBossDeadEffect;

    protected static Dungeon dungeonData => DataManager.Instance.Access<Dungeon>();

    public override bool HidesGame => IsOpen(Kind.Result);

    DungeonKind Row => (DungeonKind)Kind;

    /// <summary>Whether a boss's introduction is shown. After a reconnect the boss's id is lost, but the notice is still open.</summary>
    static bool IsEntering => dungeonData.BossEventInstantID != 0 || IsOpen(eUI_TYPE.DungeonBossNotice);

    /// <summary>Prepares the run. Does nothing while the result window is open.</summary>
    public override void Initialize()
    {
        if (IsOpen(eUI_TYPE.DungeonResult)) return;
        (m_dungeonComplete, m_voteInfo) = (null, null);
        ReleaseCotask();
        base.Initialize();
    }

    public override void HideUI()
    {
        foreach (eUI_TYPE window in s_play) UIManager.Instance?.Close(window);
        UIManager.Instance?.Close(eUI_TYPE.InGameInfo, bDestroy: true);
        base.HideUI();
    }

    public override void Release()
    {
        m_playerview = null;
        CameraHandler.Instance?.SetActiveCamera(true);
        base.Release();
    }

    public virtual void DungeonStart(int targetInstanceId, int playTimeMs, int remainTimeMs)
    {
        MessageSender.Instance.PartyGameBoardShow();
        MessageSender.Instance.DungeonUpdateTime(playTimeMs, remainTimeMs);
        MessageSender.Instance.DungeonStartProcess();
        if (dungeonData.DungeonMeta is not { } row) return;
        if (Row.StartsByItself) PlayAutoFromPlayerSetting();
        NativeManager.Instance.EventLog(
            NativeFirebase.Key.dungeon_start, new(NativeFirebase.Key.zone_id, DataManager.Instance.Access<Data.World>().ZoneMetaID),
            new(NativeFirebase.Key.dungeon_id, row.Meta_id));
    }

    public virtual void DungeonEnd(bool isSuccess, int playTimeMs)
    {
        MessageSender.Instance.DungeonStopTime(playTimeMs);
        AutoPlayManager.Instance.EndAuto();
        ReleaseCotask();
        m_coWaitForBossDeadEffect = StartRoutine(coWaitForBossDeadEffect(isSuccess, playTimeMs));
        if (!Row.KeepsBoards) CloseBoards();
        if (dungeonData.DungeonMeta is { } row)
            NativeManager.Instance.EventLog(NativeFirebase.Key.dungeon_end, new NativeFirebase.Params(NativeFirebase.Key.dungeon_id, row.Meta_id));
    }

    public virtual void DungeonResult(sa_dungeon_complete dungeonComplete)
    {
        m_dungeonComplete = dungeonComplete;
        if (IsOpen(Kind.Result)) MessageSender.Instance.DungeonResult(dungeonComplete);
    }

    public virtual void DungeonVoteInfo(sn_dungeon_vote_info voteInfo)
    {
        m_voteInfo = voteInfo;
        if (IsOpen(eUI_TYPE.DungeonResult)) MessageSender.Instance.DungeonShowVote(voteInfo);
    }

    public virtual void DungeonChoiceReward()
    {
    }

    public virtual void CloseGameUI()
    {
        foreach (eUI_TYPE window in s_passing) UIManager.Instance?.Close(window);
    }

    public virtual void ShowDungeonResult(bool isSuccess, int playTimeMs, PlayerView? playerView, Camera? camera) =>
        UIManager.Instance?.Open<IWindow, DungeonResultUI.Param>(
            eUI_TYPE.DungeonResult, new(isSuccess, playTimeMs, playerView, camera, m_dungeonComplete, m_voteInfo));

    /// <summary>Starts a boss's introduction. Returns false if it isn't shown, for example because the player has joined later.</summary>
    public virtual bool OnBossEvent(int bossInstantId, int playTimeMs)
    {
        if (playTimeMs > 0 || UnitManager.Instance?.GetUnit(bossInstantId) is not { } boss || UIManager.Instance is not { } windows) return false;
        if (IsOpen(eUI_TYPE.DungeonBossNotice)) return true;
        SoundManager.Instance?.ReplayOtherSound();
        windows.Open<IWindow, string>(eUI_TYPE.DungeonBossNotice, boss.p_UnitData.UnitMetaData.Meta_name ?? "");
        windows.HideAll(eUI_TYPE.DungeonBossNotice);
        windows.Hide(eUI_TYPE.UnitStatus, true);
        // Loads the boss's model at once, because no models are loaded during the introduction.
        UnitModelLoader.Instance.createUnit_Ingame(boss);
        dungeonData.BossEventInstantID = bossInstantId;
        boss.p_UnitParts?.Node.Active = true;
        boss.p_UnitState.ChangeState(UnitState.eSTATE.Spawn);
        StartRoutine(coShow(boss));
        StartRoutine(coLookAt(boss));
        return true;
    }

    /// <summary>Called when the server ends the boss's introduction. Ends it on the client, too, unless a cut scene is still playing.</summary>
    public virtual void OnBossEventEnd()
    {
        if (!IsEntering) return;
        if (CameraHandler.Instance?.IsEanbeldMainCamera() == true) OnFinishBossEvent();
        else StartRoutine(coFinishBossEvent());
    }

    public virtual void PlayAutoFromPlayerSetting()
    {
    }

    /// <summary>Ends the introduction together with the boss's own cut scene.</summary>
    public override void SetCutSceneFinish(TimelinePlayer cutScene)
    {
        if (dungeonData.BossEventInstantID != 0) cutScene.Stopped.AddOnce(_ => OnFinishBossEvent());
    }

    public override void SetCutSceneFinish(CutSceneHandler cutScene)
    {
        if (dungeonData.BossEventInstantID != 0) cutScene.Finished.AddOnce(OnFinishBossEvent);
    }

    /// <summary>Stores whether auto-play is on, for later dungeons and for all characters.</summary>
    public override void SetAutoState(bool isAuto) => Preferences.Set(DUNGON_AUTO_PlAY_STATE, isAuto ? 1 : 0);

    public void ReleaseCotask() => m_coWaitForBossDeadEffect?.Stop();

    /// <summary>Starts auto-play if it was on in the last dungeon.</summary>
    protected static void PlayAutoFromState()
    {
        if (DataManager.Instance.Access<Data.World>() is not { IsDungeon: true, ZoneMetaData.Auto_play: true }
            || Preferences.GetInt(DUNGON_AUTO_PlAY_STATE) != 1) return;
        if (!AutoPlayManager.Instance.IsAutoType(eAUTO_TYPE.Dungeon)) AutoPlayManager.Instance.PlayAuto(new DungeonControllerData());
    }

    protected static bool IsOpen(eUI_TYPE window) => UIManager.Instance?.IsOpenUI(window) == true;

    protected override void Update() => DungeonManager.Instance.FindMembers();

    /// <summary>Prepares the stage that shows the player's character behind the result. The stage and the character are hidden at first.</summary>
    protected void SetResult(out PlayerView? playerView, out Camera? camera)
    {
        ResultStage? stage = ResultStage.Find();
        (playerView, camera) = (stage?.Put(1, null, ResultStage.IDLE), stage?.Camera);
        m_playerview = playerView;
        playerView?.Node.Active = false;
    }

    static IEnumerator coShow(UnitController boss)
    {
        yield return Wait.Seconds(HAS_COME);
        if (IsEntering && boss.Live() is not null && CameraHandler.Instance is { isPlayCutScene: false } view && view.IsEanbeldMainCamera())
            CutSceneHandler.Show(ENTRANCE, boss);
    }

    /// <summary>Points the camera at the boss during the introduction. Cut scenes use their own cameras.</summary>
    IEnumerator coLookAt(UnitController boss)
    {
        while (dungeonData.BossEventInstantID != 0 && boss.Live() is not null)
        {
            if (CameraHandler.Instance is { isPlayCutScene: false } view && view.CurFollowTargetCam?.LockOnTarget != boss.Node)
                view.SetLockOnTarget(boss.Node, rotateX: false, isProlouge: false);
            yield return null;
        }
    }

    /// <summary>
    /// Ends the introduction as soon as the main camera is active again. The end of the cut scene isn't enough, because it may belong to a player's skill.
    /// </summary>
    IEnumerator coFinishBossEvent()
    {
        for (float waited = 0; waited < LONGEST_WAIT && IsEntering && CameraHandler.Instance?.IsEanbeldMainCamera() != true; waited += Clock.Delta)
            yield return null;
        if (IsEntering) OnFinishBossEvent();
    }

    void OnFinishBossEvent()
    {
        dungeonData.BossEventInstantID = 0;
        UIManager.Instance?.ShowAll();
        UIManager.Instance?.Hide(eUI_TYPE.UnitStatus, false);
        UIManager.Instance?.Close(eUI_TYPE.DungeonBossNotice);
        PlayAutoFromPlayerSetting();
        InputManager.Instance?.BlockInput(false, this);
    }

    IEnumerator coWaitForBossDeadEffect(bool isSuccess, int playTimeMs)
    {
        if (isSuccess) yield return coWaitForBoss();
        CloseGameUI();
        string? music = isSuccess ? dungeonData.DungeonMeta?.Win_bgm_path : dungeonData.DungeonMeta?.Lose_bgm_path;
        if (!string.IsNullOrEmpty(music)) SoundManager.Instance?.PlayMainAudio(music, MainAudioType.UI, usePatch: true);
        SetResult(out PlayerView? playerView, out Camera? camera);
        ShowDungeonResult(isSuccess, playTimeMs, playerView, camera);
    }

    IEnumerator coWaitForBoss()
    {
        int[] bosses = [.. (dungeonData.DungeonStepMeta?.Boss_step_list ?? []).Select(boss => boss.Boss_meta_id), .. dungeonData.ListFeverBossMetaIds];
        for (float waited = 0; waited < LONGEST_WAIT && Stands(); waited += Clock.Delta) yield return null;
        yield return Wait.Seconds(LIES);

        bool Stands() => !Row.PaysOnLeaving &&
            UnitManager.Instance is { PC: { } pc } units && !pc.p_UnitState.IsDead() && bosses.Any(id => units.GetUnitByUnitMetaID(id) is not null);
    }
}
