using Ardo.Data;
using Ardo.Items;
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

    public enum eBox
    {
        Closed,
        Shown,
        Open,
    }

    protected override void Show(Box box)
    {
        m_btnBox.normalSprite = box.State == eBox.Open ? "card_on" : "card";
        m_sprBox.Active = box.State == eBox.Closed;
        m_sprBox.Color = box.IsGold ? s_gold : s_silver;
        (m_objLight.Active, m_objPick.Active) = (box.State == eBox.Open, box.State == eBox.Shown);
        if (MetaTable.Instance.Get<reward_data>(box.RewardMetaId) is { } row) m_attachedUI.Set(RewardItem.CreateRewardTypeData(row));
        // Must come last, because setting the content makes it visible.
        m_attachedUI.Node.Active = box.State != eBox.Closed;
    }

    [Bound]
    void OnClickBox() => Node.GetAbove<DungeonUI_DarklairRewardPopup>()!.Pick(Data.Index);

    /// <param name="IsGold">Whether the box comes from a floor with a boss.</param>
    public readonly record struct Box(int Index, int RewardMetaId, eBox State, bool IsGold);
}
