using Ardo.Data;
using Ardo.Items;
using Ardo.Options;
using Ardo.Ui;
using reward_meta;

namespace Ardo.Content;

/// <summary>A reward box of the dark lair: closed, with visible content, or received.</summary>
public sealed class DarklairRewardBoxController : Row<DarklairRewardBoxController.Box>
{
    static readonly Color s_silver = new(0.78f, 0.84f, 0.86f, 1), s_gold = new(1, 0.84f, 0.45f, 1);

    public Button m_btnBox = null!;
    public Sprite m_sprBox = null!;
    public RewardItem m_attachedUI = null!;
    public Node m_objLight = null!;

    /// <summary>Covers the visible content, which would otherwise take the click on the box.</summary>
    public Node m_objPick = null!;

    eBox m_state;

    public enum eBox
    {
        Closed,
        Shown,
        Open,
    }

    public static Color ColorOf(bool isGold) => isGold ? s_gold : s_silver;

    protected override void Show(Box box)
    {
        m_btnBox.normalSprite = box.State == eBox.Open ? "card_on" : "card";
        m_sprBox.Active = box.State == eBox.Closed;
        m_sprBox.Color = ColorOf(box.IsGold);
        (m_objLight.Active, m_objPick.Active) = (box.State == eBox.Open, box.State == eBox.Shown);
        if (MetaTable.Instance.Get<reward_data>(box.RewardMetaId) is { } row) m_attachedUI.Set(RewardItem.CreateRewardTypeData(row));
        // Must come last, because setting the content makes it visible.
        m_attachedUI.Node.Active = box.State != eBox.Closed;
        if (m_state == eBox.Closed && box.State != eBox.Closed)
        {
            WidgetTween.Replay(Node);
            if (box.State == eBox.Open) SoundManager.Instance?.PlayUISound(ConfigData.SOUND_UI_ITEM_UPGRADE_SUCCESS, 1);
        }
        m_state = box.State;
    }

    [Bound]
    void OnClickBox() => Node.GetAbove<DungeonUI_DarklairRewardPopup>()!.Pick(Data.Index);

    /// <param name="IsGold">Whether the box comes from a floor with a boss.</param>
    public readonly record struct Box(int Index, int RewardMetaId, eBox State, bool IsGold);
}
