using Ardo.Data;
using item_meta;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;
using seafishing_meta;

namespace Ardo.Content;

/// <summary>A place on the sea: how long the way is, and how much of it is left for the boat that is out.</summary>
public sealed class SeaFishingPoint : Component
{
    public Sprite m_sprTimer = null!;
    public Label m_lbName = null!, m_lbTime = null!;
    public Node m_objSelect = null!, m_objSailing = null!;

    Action<seafishing_data>? m_OnClickEvent;

    /// <summary>Null when there is no such place yet.</summary>
    public seafishing_data? Row { get; private set; }

    /// <summary>The fish that lives only there.</summary>
    public static item_data? SpecialtyOf(seafishing_data point) => FishOf(point.Speciality_reward_meta_id).FirstOrDefault().Fish;

    /// <summary>What a reward of one thing may be, and how often.</summary>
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

    /// <param name="left">Null while the boat isn't there.</param>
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
