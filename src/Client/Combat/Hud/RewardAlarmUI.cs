using System.Globalization;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Combat;

/// <summary>
/// Announces received items and money one after the other: each slides into view and out again. Starts when its node is activated, and deactivates the node at
/// the end.
/// </summary>
public sealed class RewardAlarmUI : UIBase2D
{
    const float VISIBLE_POSITION = -300, HIDE_POSITION = -400, SHOW_RATE = 1.25f, SHOW_TIME = 0.5f;
    const int RECEIVED = 84913;

    public Label m_lbDescription = null!;
    public TextureWidget m_ItemIcon = null!;

    /// <summary>One object for each <see cref="ERewardType"/>, of which only the right one is shown.</summary>
    public List<Node> m_RewardType = [];

    readonly Queue<AlarmItem> m_queueAlarms = new();

    public enum ERewardType
    {
        Item = 0,
        Geld = 1,
    }

    readonly record struct AlarmItem(ERewardType Type, item_data? Item, string Text);

    public override eUI_TYPE GetUIType() => 0;

    public void AddItem(int nItemID)
    {
        if (MetaTable.Instance.Get<item_data>(nItemID) is { } item)
            m_queueAlarms.Enqueue(new(ERewardType.Item, item, LocalizeText.Translation(RECEIVED, item.ItemName)));
    }

    public void AddGold(int nGold)
    {
        if (nGold != 0) m_queueAlarms.Enqueue(new(ERewardType.Geld, null, LocalizeText.Translation(RECEIVED, nGold.ToString(CultureInfo.InvariantCulture))));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StartRoutine(OnAlarm());
    }

    IEnumerator OnAlarm()
    {
        while (m_queueAlarms.TryDequeue(out AlarmItem alarm))
        {
            for (int i = 0; i < m_RewardType.Count; i++) m_RewardType[i].Active = i == (int)alarm.Type;
            m_ItemIcon.Texture = ItemManager.GetIconTexture(alarm.Item);
            m_lbDescription.Text = alarm.Text;
            yield return ShowProcess(HIDE_POSITION, VISIBLE_POSITION);
            yield return Wait.Seconds(SHOW_TIME);
            yield return ShowProcess(VISIBLE_POSITION, HIDE_POSITION);
        }
        Node.Active = false;
    }

    IEnumerator ShowProcess(float from, float to)
    {
        for (float way = 0; way < 1; way += Clock.Delta * SHOW_RATE)
        {
            Node.LocalPosition = new(0, float.Lerp(from, to, way), 0);
            yield return null;
        }
        Node.LocalPosition = new(0, to, 0);
    }
}
