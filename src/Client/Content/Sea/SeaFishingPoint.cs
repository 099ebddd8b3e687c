using Ardo.Data;
using item_meta;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;
using seafishing_meta;

namespace Ardo.Content;

/// <summary>A fishing point on the sea map, with the duration of the voyage or the time that is left.</summary>
public sealed class SeaFishingPoint : Component
{
    public Sprite m_sprTimer = null!;
    public Label m_lbName = null!, m_lbTime = null!;
    public Node m_objSelect = null!, m_objSailing = null!;

    Action<seafishing_data>? m_OnClickEvent;

    /// <summary>The table row; null if the table has fewer rows than the map has points.</summary>
    public seafishing_data? Row { get; private set; }

    /// <summary>Returns the fish that lives only at this point; null if there is none.</summary>
    public static item_data? SpecialtyOf(seafishing_data point) => FishOf(point.Speciality_reward_meta_id).FirstOrDefault().Fish;

    /// <summary>Returns the fish that a reward may contain, with their weights.</summary>
    public static IEnumerable<(item_data Fish, int Weight)> FishOf(int reward) =>
        MetaTable.Instance.Get<reward_data>(reward)?.Reward_type_value_list is [var first, ..]
        && MetaTable.Instance.Get<rewardgroup_data>(first.Value)?.Rewardgroup_list is [var match, ..]
            ? (MetaTable.Instance.Get<rewarditem_data>(match.Rewarditem_meta_id)?.Reward_items ?? [])
                .Select(thing => (Fish: MetaTable.Instance.Get<item_data>(thing.Item_meta_id)!, thing.Weight_rate))
                .Where(thing => thing.Fish?.Item_type == ItemType_e.Fish)
            : [];

    public void Initialize(seafishing_data? row, Action<seafishing_data> onClick)
    {
        (Row, m_OnClickEvent, Node.Active) = (row, onClick, row is not null);
        m_lbName.Text = row?.Name ?? "";
        UpdateTimer(null);
    }

    public void OnSelected(seafishing_data point) => m_objSelect.Active = point == Row;

    /// <param name="left">The remaining time; null while no boat is on its way to this point.</param>
    public void UpdateTimer(TimeSpan? left)
    {
        int whole = Math.Max(1, Row?.Need_time ?? 0);
        m_objSailing.Active = left is not null;
        m_sprTimer.FillAmount = left is { } rest ? 1 - ((float)rest.TotalSeconds / whole) : 0;
        m_lbTime.Text = SeaFishingUI.TimeOf(left is { } time ? (int)time.TotalSeconds : whole);
    }

    [Bound]
    void OnClickEvent() => m_OnClickEvent?.Invoke(Row!);
}
