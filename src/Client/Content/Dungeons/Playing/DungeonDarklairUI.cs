using Ardo.Data;
using Ardo.Ui;
using dungeon_step_meta;

namespace Ardo.Content;

/// <summary>The board of the dark lair: floor, objective and progress.</summary>
public sealed class DungeonDarklairUI : DungeonBaseUI
{
    public Label m_lbFloorNames = null!, m_lbMissionTitle = null!, m_lbDungeonMission = null!;

    static dungeon_mission_data Mission => Run.DungeonStepMeta?.Mission_data ?? new();

    public override eUI_TYPE GetUIType() => eUI_TYPE.DungeonDarklair;

    public override void Initialize()
    {
        base.Initialize();
        m_lbFloorNames.Text = Run.DungeonStepMeta?.Meta_name ?? "";
        m_lbMissionTitle.Text = LocalizeText.Translation(Mission.Objective_string_local_key);
        SetMissionCount(Mission.Objective_string_local_key, 0, Mission.Value);
        if (Mission.Type == dungeon_mission_type.survival) CountSeconds();
        else On<Message.DungeonMissionRefresh>(message => SetMissionCount(Mission.Objective_string_local_key, Done(message), Mission.Value));
    }

    public void SetMissionCount(int titleKey, int cur, int dist) => m_lbDungeonMission.Text = $"{LocalizeText.Translation(titleKey)} ({cur}/{dist})";

    /// <summary>Counts the seconds for objectives with a time. The count begins with the server's play time, so it is also correct after a reconnect.</summary>
    void CountSeconds()
    {
        double? began = null;
        On<Message.DungeonUpdateTime>(message => began = Clock.WallTime - (message.playTimeMs * 0.001));
        On<Message.DungeonStopTime>(_ => began = null);
        Repeat(1, () =>
        {
            if (began is { } since)
                SetMissionCount(Mission.Objective_string_local_key, (int)Math.Clamp(Clock.WallTime - since, 0, Mission.Value), Mission.Value);
        });
    }

    /// <summary>Returns the number of defeated targets. The server sends how many are left.</summary>
    static int Done(Message.DungeonMissionRefresh left) => Mission.Type switch
    {
        dungeon_mission_type.target_kill => Math.Clamp(Mission.Value - left.targetRemainCnt, 0, Mission.Value),
        dungeon_mission_type.all_kill => Math.Clamp(Mission.Value - left.waveRemainCnt, 0, Mission.Value),
        _ => 0,
    };
}
