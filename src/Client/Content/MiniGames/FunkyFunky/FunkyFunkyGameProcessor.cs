using Ardo.Assets;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_minigame;
using funkyfunky_meta;
using minigame_meta;

namespace Ardo.Content;

/// <summary>
/// Runs the mini game "funkyfunky". Rounds of arrows and dances follow the playback position of a song. Each client judges its own player's rounds, and the
/// server adds up the points.
/// </summary>
public sealed partial class FunkyFunkyGameProcessor : MiniGameProcessor
{
    const string CAMERA_PATH = "bundle/cammove/funkyfunkycam/funkyfunkycam", FLOOR_PATH = "bundle/minigame/dancefloor";
    const int NOT_READY = 20108, NOT_READY_TEXT = 23258;
    const float SOUND_VOLUME = 0.6f;

    /// <summary>A player who joins later than this, in milliseconds, starts at the present position of the song.</summary>
    const int LATE = 3000;

    /// <summary>Seconds to wait for the music. After that the dance starts without it.</summary>
    const float SILENCE = 5;

    readonly FunkyFunkyClock m_clock = new();

    sn_minigame_funkyfunky_init_info? m_funkyInfo;
    funkyfunky_data? m_funckyMeta;
    noteGroup? m_nowNoteGroup;
    FunkyFunkyCameraShots? m_stage;
    FunkyFunkyFloor? m_floor;
    Routine? m_coMainLogic;
    sn_minigame_complete? m_completePacket;
    List<FunkyFunkyUser> m_listUser = [];
    string m_strNote = "";
    bool m_bSend;
    Label? m_lbTime;

    /// <summary>The dance camera; null while it isn't used. Names above units face this camera.</summary>
    public Camera? FunkyFunkyCamera => m_stage.Live()?.Node.Get<Camera>();

    /// <summary>Milliseconds of the song since the present group (a round or a dance) began.</summary>
    public float GroupTime => m_clock.Now - (m_nowNoteGroup?.Bgm_time ?? 0);

    static ConfigManager.FunkyFunky Config => ConfigManager.Instance.config.minigame.funkyfunky;

    public override void Initialize()
    {
        base.Initialize();
        On<Message.LoadCompleteOtherPC>(message => OnLoadCompleteOtherPC(message.nInstanceID));
        // The end of the fade releases the move stick, so it must be blocked again.
        On<Message.SystemFadeEnd>(_ => MiniGameInfoUI.Current?.MoveStick.SetBlockMove(true));
    }

    public override void InitUI()
    {
        base.InitUI();
        InputManager.Instance?.BlockMovement(true, this);
        MessageSender.Instance.GameUpdateFunkyFunky();
        MessageSender.Instance.FunkyFunkyNote(null!, 0, false);
        m_floor = RuntimeObjectManager.Instance?.Instantiate<Node>(FLOOR_PATH, usePatch: true)?.Get<FunkyFunkyFloor>();
        m_floor?.Begin();
    }

    public override void Release()
    {
        base.Release();
        ResetCamera();
        m_floor.Live()?.Node.Destroy();
        SoundManager.Instance?.SetAudioStop(false);
        SoundManager.Instance?.StopMainAudio(MainAudioType.Event);
        m_listUser = [];
        (m_funkyInfo, m_funckyMeta, m_nowNoteGroup) = (null, null, null);
    }

    /// <summary>Handles all buttons, so that the player can't move, fight or sit. The board has its own buttons.</summary>
    public override bool OnKey(Command command) => true;

    public void SetFunky(sn_minigame_funkyfunky_init_info info)
    {
        (m_funkyInfo, m_funckyMeta) = (info, MetaTable.Instance.Get<funkyfunky_data>(info.Funkyfunky_meta_id));
        foreach (FunkyFunkyUser user in m_listUser) LoadAnimation(user);
    }

    public override void PlayTime(int playTimeMs, Label? label, Func<TimeSpan, string>? format = null, bool bPlayStart = true)
    {
        m_lbTime = label;
        base.PlayTime(playTimeMs, label, format, bPlayStart);
    }

    /// <summary>Shows the dancers instead of a countdown, and stops the zone's music.</summary>
    public override void CountDown(float time)
    {
        SetCamera();
        SoundManager.Instance?.StopMainAudio();
    }

    public override void Started(sn_minigame_state state)
    {
        if (m_funckyMeta is not { } dance || m_funkyInfo is null)
        {
            MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.OneBigButton, LocalizeText.Translation(NOT_READY), LocalizeText.Translation(NOT_READY_TEXT),
                RunExit.Ask));
            return;
        }
        base.Started(state);
        // A player who reconnects gets no countdown message, so the camera is set up here, too.
        SetCamera();
        MessageSender.Instance.FunkyFunkyRunTime();
        SoundManager.Instance?.SetAudioStop(false);
        // Played with the highest priority, because music of a quest or a fight would have another beat.
        m_clock.Song = Path.GetFileName(dance.Bgm ?? "");
        SoundManager.Instance?.PlayMainAudio(dance.Bgm ?? "", MainAudioType.Event, usePatch: true);
        m_coMainLogic = StartRoutine(coMainLogic(dance, state.Play_time_ms));
    }

    /// <summary>Starts the dance only if it isn't running yet: otherwise each round would come twice.</summary>
    public override void UpdateStartedData(sn_minigame_state state)
    {
        base.UpdateStartedData(state);
        if (m_coMainLogic is null) Started(state);
    }

    /// <summary>Leaves the game at once if no dance is running. Otherwise the player leaves from the result window after the song.</summary>
    public override void Ended(sn_minigame_state state)
    {
        if (m_coMainLogic is null) MiniGameManager.Instance.OnLeaveMinigame();
    }

    public override void SetMinigameComplete(sn_minigame_complete complete) => m_completePacket = complete;

    /// <summary>
    /// Judges and sends the result of a round. Called when the player presses the timing button and when the round's time is over; only the first call of a
    /// round counts.
    /// </summary>
    public void SendNoteResult(string strNotes, MiniPointType_e funkyScoreState)
    {
        if (m_bSend) return;
        m_bSend = true;
        MiniPointType_e result = FunkyFunkyScoring.Judge(m_strNote, strNotes, funkyScoreState);
        MessageSender.Instance.FunkyFunkyNoteResult(result);
        NetworkManager.Instance?.cn_minigame_funkyfunky_point(result);
        if (m_listUser.Find(user => UnitManager.Instance?.IsPc(user.UnitId) == true) is { } own)
        {
            (own.Point, own.bUpdateScore) = (result, true);
            m_floor.Live()?.Show(own.NotePos, result != MiniPointType_e.bad);
        }
        Play(result switch
        {
            MiniPointType_e.great => Config.funky_great_sound,
            MiniPointType_e.good => Config.funky_good_sound,
            _ => Config.funky_bad_sound,
        });
    }

    static void Play(string? sound)
    {
        if (!string.IsNullOrEmpty(sound)) SoundManager.Instance?.PlayShot(sound, SOUND_VOLUME, OptionDevice.eSOUND_TYPE.eMaster, usePatch: true);
    }

    IEnumerator coMainLogic(funkyfunky_data dance, int playedMs)
    {
        for (float waited = 0; SoundManager.Instance is { ChangeCheckAudio: false } && waited < SILENCE; waited += Clock.RealDelta) yield return null;
        FunkyFunkyTimeline steps = new(dance.NoteGroups ?? []);
        if (playedMs > LATE)
        {
            m_clock.Set(playedMs);
            steps.Skip(playedMs);
        }
        PlayTime((int)m_clock.Now, m_lbTime);
        Show(dance.NoteGroups?.FirstOrDefault());
        while (!steps.IsOver)
        {
            if (steps.Enter(m_clock.Now) is { } group) Enter(group, steps.Rounds - 1);
            yield return null;
            m_clock.Pass();
        }
        yield return coEndFunky(dance);
    }

    void Enter(noteGroup group, int round)
    {
        m_nowNoteGroup = group;
        foreach (FunkyFunkyUser user in m_listUser) user.bUpdateScore = false;
        switch (group.State)
        {
            case state_e.Start:
                UpdateNotePosition();
                MessageSender.Instance.FunkyFunkyState(state_e.Start);
                Show(group);
                break;
            case state_e.Note:
                funkyfunky_note note = m_funkyInfo?.Notes?.ElementAtOrDefault(round) ?? new() { Note = "" };
                (m_bSend, m_strNote) = (false, note.Note ?? "");
                MessageSender.Instance.FunkyFunkyNote(note, group.Wait_time, false);
                Show(group);
                break;
            case state_e.Dance or state_e.DanceTime or state_e.SpecialDanceTime:
                Dance(group);
                break;
        }
    }

    void Show(noteGroup? group)
    {
        m_stage.Live()?.Play(group?.Camera_name);
        Play(group?.Sound_path);
    }

    IEnumerator coEndFunky(funkyfunky_data dance)
    {
        while (!PlayTimeEnd) yield return null;
        FadeOutForResult();
        ResetCamera();
        while (m_completePacket is null) yield return null;
        foreach (minigame_player_rank_info info in m_completePacket.Rank_infos ?? [])
            m_listUser.Find(user => user.UnitId == info.Unit_id)?.End(info);
        base.SetMinigameComplete(m_completePacket);
        m_completePacket.Rank_infos = [.. (m_completePacket.Rank_infos ?? []).OrderBy(info => info.Rank)];
        // Stops the song, which would drown the music of the result.
        SoundManager.Instance?.StopMainAudio(MainAudioType.Event);
        ShowResult(new FunkyFunkyResultUI.Param(m_completePacket, dance.Start_anim ?? ""));
    }

    void SetCamera()
    {
        if (m_stage.Live() is not null || RuntimeObjectManager.Instance?.Instantiate<Node>(CAMERA_PATH, usePatch: true) is not { } eye) return;
        m_stage = eye.Get<FunkyFunkyCameraShots>();
        eye.GetOrAddComponent<AudioListener>();
        eye.Get<Camera>()?.Mask = ~Layers.Mask("UI");
        m_stage?.Play(m_funckyMeta?.NoteGroups?.FirstOrDefault()?.Camera_name);
        CameraHandler.Instance?.SetActiveCamera(false, FunkyFunkyCamera);
    }

    void ResetCamera()
    {
        if (m_stage.Live() is not { } stage) return;
        stage.Node.Destroy();
        m_stage = null;
        CameraHandler.Instance?.SetActiveCamera(true);
    }
}
