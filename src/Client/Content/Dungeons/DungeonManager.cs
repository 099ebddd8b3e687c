using Ardo.Data;
using Ardo.Runs;
using Ardo.Ui;
using ardo_define;
using ardo_msg_dungeon;
using dungeon_meta;
using dungeon_step_meta;
using zone_meta;

namespace Ardo.Content;

/// <summary>The player's run in a dungeon. Passes the server's messages on to the processor for the dungeon's type.</summary>
public sealed partial class DungeonManager : Singleton<DungeonManager>, IDestroyable, Net.IReconnected
{
    static Dungeon Run => DataManager.Instance.Access<Dungeon>();

    /// <summary>The processor of the present run; null outside dungeons.</summary>
    public DungeonProcessor? pDungeonProcessor { get => field.Live(); private set; }

    /// <summary>The last state of the run that the server has reported; the default value before the first report.</summary>
    public Event_Zone_Step_e DungeonState { get; private set; }

    public DungeonEventState_e DungeonEventState { get; private set; }

    /// <summary>Whether a boss's introduction is shown.</summary>
    public bool IsShowBossEvent { get; private set; }

    /// <summary>Returns whether the player can revive. Always true outside dungeons; inside, it depends on the dungeon type.</summary>
    public static bool CanDungeonRevival() =>
        !DataManager.Instance.Access<Data.World>().IsDungeon
        || (Run.DungeonMeta is { } row && ArdoEx.ChkCanRevive(row) && Instance.DungeonState < Event_Zone_Step_e._END);

    public static bool IsDungeonType(DungeonType_e type) => Run.DungeonMeta?.Type == type;

    /// <summary>Returns whether the members vote for each other at the end.</summary>
    public static bool CheckShowVote() =>
        Run.DungeonMeta is { } row && (ArdoEx.IsNestDungeon(row.Type) || ArdoEx.isTimeSpace(row.Type)) && Run.DungeonStepMeta?.Max_player_count > 1;

    public static bool IsSolo() => !CheckShowVote();

    /// <summary>Called for each new zone: creates the processor if the zone is a dungeon.</summary>
    public void InitializeProcessor()
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        // After a restart of the client inside a dungeon, nothing was selected in the dungeon window, so the data comes from the zone.
        if (world is { IsDungeon: true, ZoneMetaData: { } zone } && Run.DungeonStepMeta?.Zone_meta_id != zone.Meta_id) SetMetaData(zone);
        // If the server has moved the player out, for example after a disconnect, the result window may still be open, so it is closed here.
        if (!world.IsDungeon)
        {
            foreach (eUI_TYPE result in DungeonKind.Results) UIManager.Instance?.Close(result);
            if (Run.DungeonMeta is not null) Reset();
        }
        bool showsResult = UIManager.Instance?.IsOpenUI(eUI_TYPE.DungeonResult) == true;
        if (!showsResult) (DungeonState, DungeonEventState, IsShowBossEvent) = (default, default, false);
        ForgetMembers();
        pDungeonProcessor = RunProcessor.Next(pDungeonProcessor, world.IsDungeon ? DungeonKind.Of(Run.DungeonMeta?.Type ?? default) : null);
        pDungeonProcessor?.Initialize();
    }

    public void DestroyProcessor()
    {
        pDungeonProcessor?.End();
        pDungeonProcessor = null;
    }

    public void ReleaseDungeonProcessor() => pDungeonProcessor?.Release();

    public void Destroy()
    {
        Reset();
        DestroyProcessor();
        ClearSelection();
    }

    /// <summary>Sets the data of the dungeon or mini game in a zone. Returns false and shows an error message if a table row is missing.</summary>
    public static bool SetMetaData(zone_data zoneMeta)
    {
        switch (zoneMeta.Type)
        {
            case AreaType_e.MiniGame:
                if (MetaTable.Instance.Get<minigame_meta.minigame_data>(zoneMeta.Zone_ex_meta_id) is not { } game)
                    return Miss("miniGameMeta", zoneMeta.Zone_ex_meta_id);
                DataManager.Instance.Access<MiniGame>().MiniGameMeta = game;
                return true;
            case AreaType_e.Dungeon:
                if (MetaTable.Instance.Get<dungeon_data>(zoneMeta.Zone_ex_meta_id) is not { } dungeon) return Miss("dungeonMeta", zoneMeta.Zone_ex_meta_id);
                if (MetaTable.Instance.Get<dungeon_step_data>(zoneMeta.Step_meta_id) is not { } step) return Miss("dungeonStepMeta", zoneMeta.Step_meta_id);
                (Run.DungeonMeta, Run.DungeonStepMeta) = (dungeon, step);
                return true;
            default:
                return true;
        }

        static bool Miss(string row, int id)
        {
            InGameNoticeUI.ShowFeedbackMessage($"Error!! {row} >> {id}");
            return false;
        }
    }

    /// <summary>
    /// Handles the server's messages about the run's state. Each state and each event is handled only once, except that repeated messages correct the timer.
    /// </summary>
    public void SetState(sn_dungeon_state notice)
    {
        if (Run.DungeonMeta is not { } dungeon || pDungeonProcessor is not { } processor) return;
        Event_Zone_Step_e step = notice.State;
        if (step != default && step != DungeonState)
        {
            if (step == Event_Zone_Step_e.Ended && Run.IsGiveUp && !notice.Success)
            {
                RunExit.Ask();
                return;
            }
            Begin(step, notice, dungeon, processor);
            DungeonState = step;
        }
        else if (step == Event_Zone_Step_e.Started) MessageSender.Instance.DungeonUpdateTime(notice.Play_time_ms, notice.Remainder_time_ms);
        DungeonEventState_e scene = notice.Event_state;
        if (scene == DungeonEventState) return;
        IsShowBossEvent = false;
        if (scene == DungeonEventState_e.Fever)
            MessageSender.Instance.DungeonSpecialFeverStart(notice.Play_time_ms, notice.Event_remainder_time_ms, notice.Remainder_time_ms);
        else if (scene == DungeonEventState_e.BossEvent) IsShowBossEvent = processor.OnBossEvent(notice.Bos_instant_id, notice.Event_play_time_ms);
        else
        {
            if (step == Event_Zone_Step_e.Started) processor.OnBossEventEnd();
            MessageSender.Instance.DungeonUpdateTime(notice.Play_time_ms, notice.Remainder_time_ms);
        }
        DungeonEventState = scene;
    }

    public void DungeonResult(sa_dungeon_complete answer)
    {
        if (answer.Dungeon_count_info is { } count) UpdateCountInfo(count);
        // Unlocks the next floor.
        if (IsDungeonType(DungeonType_e.DarkLair) && Run.DungeonStepMeta?.Mission_data is { } floor) DungeonSelectInfo?.Darklair_step = floor.Step;
        pDungeonProcessor?.DungeonResult(answer);
    }

    public void DungeonVoteInfo(sn_dungeon_vote_info notice) => pDungeonProcessor?.DungeonVoteInfo(notice);

    public void HideUI() => pDungeonProcessor?.HideUI();

    /// <summary>Keeps the loading screen until the run begins. If the run begins with a boss's introduction, waits until the boss is visible, too.</summary>
    public IEnumerator WaitForDungeon()
    {
        while (IsRunning && DungeonState <= Event_Zone_Step_e.Wait) yield return null;
        while (IsRunning && DungeonEventState == DungeonEventState_e.BossEvent && !IsShowBossEvent) yield return null;
    }

    bool IsRunning => Run.DungeonMeta is not null && pDungeonProcessor is not null;

    void Begin(Event_Zone_Step_e step, sn_dungeon_state notice, dungeon_data dungeon, DungeonProcessor processor)
    {
        switch (step)
        {
            case Event_Zone_Step_e.CountDown:
                processor.CountDown((dungeon.Time_start_countdown - notice.Play_time_ms) * 0.001f, withStart: true);
                break;
            case Event_Zone_Step_e.Started:
                SaveLastEnterDungeon(dungeon.Type, dungeon.Meta_id);
                processor.DungeonStart(notice.Bos_instant_id, notice.Play_time_ms, notice.Remainder_time_ms);
                break;
            case Event_Zone_Step_e.Ended:
                processor.DungeonEnd(notice.Success, notice.Play_time_ms);
                break;
        }
    }
}
