using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using dungeon_meta;
using dungeon_step_meta;

namespace Ardo.Content;

/// <summary>The floors of the dark lair, the highest at the top, with details of the selected floor.</summary>
public sealed class DungeonUI_DarkLairList : Component
{
    public RowPool<DarkLairFloorData> m_reuseScroll = null!;
    public DungeonUI_DarkLairInfo m_darkLairInfo = null!;

    bool m_bDrags;

    /// <summary>The dark lair's table row. If there are several rows, the last row counts.</summary>
    internal static dungeon_data? Lair => MetaTable.Instance.All<dungeon_data>().LastOrDefault(row => row.Type == DungeonType_e.DarkLair);

    public void Initialize()
    {
        m_darkLairInfo.Initialize();
        m_reuseScroll.Chosen.Add(floor => m_darkLairInfo.SetInfo(floor.dungeonStep));
        Node.GetAbove<UIBase2D>()?.On<Message.DarkLairUpdateReward>(() => Fill(allBoxes: true));
        Node.GetAbove<UIBase2D>()?.On<Message.DarkLairSelect>(message =>
        {
            if (m_reuseScroll.Choose(floor => floor.dungeonStep.Meta_id == message.stepMetaId, scrolls: false)) m_reuseScroll.CenterChosen();
        });
        ScrollView view = m_reuseScroll.Node.Get<ScrollView>()!;
        view.onDragStarted.Add(() => m_bDrags = true);
        view.onDragFinished.Add(OnDragFinished);
    }

    /// <summary>Fills the list and selects the next floor to complete. If all floors are complete, selects the highest.</summary>
    public void UpdateInfo()
    {
        // The list is cleared first, so that the selection fires its event again: the player's items may have changed.
        m_reuseScroll.Fill([]);
        Fill();
        int next = DungeonManager.Instance.getCurDarklairStep;
        if (!m_reuseScroll.Choose(floor => floor.Number == next)) m_reuseScroll.Choose(floor => floor.IsFloor);
        // Waits, because the list gets its size only in the next frame.
        After(0.1f, m_reuseScroll.CenterChosen);
        NetworkManager.Instance?.cq_darklair_reward_infos();
    }

    public void Refresh() => m_darkLairInfo.Refresh();

    protected override void Update()
    {
        if (m_bDrags) OnDrag();
    }

    /// <summary>While the player drags the list, selects the floor in its middle. The mouse wheel doesn't change the selection.</summary>
    void OnDrag() => m_reuseScroll.ChooseAt(Math.Clamp(m_reuseScroll.MiddleIndex, 1, m_reuseScroll.Data.Count - 2));

    void OnDragFinished()
    {
        if (!m_bDrags) return;
        m_bDrags = false;
        if (m_reuseScroll.ChosenData is { } floor) MessageSender.Instance.DarkLairSelect(floor.dungeonStep.Meta_id);
    }

    /// <summary>Updates the list and keeps the selected floor. With <paramref name="allBoxes"/>, floors that aren't completed may have boxes, too.</summary>
    void Fill(bool allBoxes = false)
    {
        int chosen = m_reuseScroll.ChosenData?.Number ?? 0;
        DarkLairFloorData[] floors = [.. Floors(allBoxes)];
        m_reuseScroll.Fill(floors.Length == 0 ? [] : [new(new(), DarkLairFloorSteps.Top, null), .. floors, new(new(), DarkLairFloorSteps.Bottom, null)]);
        if (!m_reuseScroll.HasChosen) m_reuseScroll.Choose(floor => floor.IsFloor && floor.Number == chosen);
    }

    static IEnumerable<DarkLairFloorData> Floors(bool allBoxes)
    {
        int next = DungeonManager.Instance.getCurDarklairStep;
        return (Lair?.Step_meta_ids ?? []).Select(MetaTable.Instance.Get<dungeon_step_data>).OfType<dungeon_step_data>()
            .Where(step => step.Milestone.IsReached()).OrderByDescending(step => step.Meta_id).Select(Floor);

        DarkLairFloorData Floor(dungeon_step_data step)
        {
            int number = step.Mission_data?.Step ?? 0;
            DarkLairFloorSteps state = number > next ? DarkLairFloorSteps.None : number == next ? DarkLairFloorSteps.Open : DarkLairFloorSteps.Clear;
            return new(step, state, allBoxes || state == DarkLairFloorSteps.Clear ? DungeonManager.Instance.GetDarklairReward(step.Zone_meta_id) : null);
        }
    }
}
