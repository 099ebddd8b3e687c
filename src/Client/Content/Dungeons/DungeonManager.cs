using Ardo.Data;
using Ardo.Runs;
using Ardo.Ui;
using ardo_define;
using ardo_msg_dungeon;
using dungeon_meta;
using dungeon_step_meta;
using zone_meta;

namespace Ardo.Content;

/// <summary>The player's stay in a dungeon: what the server says of it goes to the processor that shows it.</summary>
public sealed partial class DungeonManager : Singleton<DungeonManager>, IDestroyable, Net.IReconnected
{
    static Dungeon Run => DataManager.Instance.Access<Dungeon>();

    /// <summary>None outside dungeons.</summary>
    public DungeonProcessor? pDungeonProcessor { get => field.Live(); private set; }

    /// <summary>The last step that the server has told; 0 before the first.</summary>
    public Event_Zone_Step_e DungeonState { get; private set; }

    public DungeonEventState_e DungeonEventState { get; private set; }

    /// <summary>A great foe is making his entrance.</summary>
    public bool IsShowBossEvent { get; private set; }

    /// <summary>Outside dungeons everybody may rise again; inside, their kind decides.</summary>
    public static bool CanDungeonRevival() =>
        !DataManager.Instance.Access<Data.World>().IsDungeon
        || (Run.DungeonMeta is { } row && ArdoEx.ChkCanRevive(row) && Instance.DungeonState < Event_Zone_Step_e._END);

    public static bool IsDungeonType(DungeonType_e type) => Run.DungeonMeta?.Type == type;

    /// <summary>Whether those who have fought together thank each other.</summary>
    public static bool CheckShowVote() =>
        Run.DungeonMeta is { } row && (ArdoEx.IsNestDungeon(row.Type) || ArdoEx.isTimeSpace(row.Type)) && Run.DungeonStepMeta?.Max_player_count > 1;

    public static bool IsSolo() => !CheckShowVote();

    /// <summary>With each zone: one processor for the dungeon that it is, if it is one.</summary>
    public void InitializeProcessor()
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        // Whoever comes back into a dungeon after a fresh start chose nothing in its window.
        if (world is { IsDungeon: true, ZoneMetaData: { } zone } && Run.DungeonStepMeta?.Zone_meta_id != zone.Meta_id) SetMetaData(zone);
        // Whoever was taken home, or had lost the line, hasn't left the result himself.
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

    /// <summary>What will be played in a zone. A row that is missing is said, and nobody goes in.</summary>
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

    /// <summary>The server's word on the run. Each step and each event is acted on once.</summary>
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
        // The way to the next floor is open from now on.
        if (IsDungeonType(DungeonType_e.DarkLair) && Run.DungeonStepMeta?.Mission_data is { } floor) DungeonSelectInfo?.Darklair_step = floor.Step;
        pDungeonProcessor?.DungeonResult(answer);
    }

    public void DungeonVoteInfo(sn_dungeon_vote_info notice) => pDungeonProcessor?.DungeonVoteInfo(notice);

    public void HideUI() => pDungeonProcessor?.HideUI();

    /// <summary>The way in stays covered until the run gets going, and while a great foe comes whom one can't see yet.</summary>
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
