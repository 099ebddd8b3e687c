using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>A reward card, face up or face down.</summary>
public sealed class DungeonDarklairResultCard : Row<DungeonDarklairResultCard.Card>
{
    public RewardItem m_rewardItem = null!;

    /// <summary>The back of the card.</summary>
    public Node m_objBack = null!;

    bool m_isOpen;

    protected override void Show(Card card)
    {
        m_rewardItem.Set(card.Data);
        // Setting the content makes it visible, so its visibility is set afterwards.
        (m_rewardItem.Node.Active, m_objBack.Active) = (card.IsOpen, !card.IsOpen);
        if (card.IsOpen && !m_isOpen) WidgetTween.Replay(Node);
        m_isOpen = card.IsOpen;
    }

    public readonly record struct Card(RewardItem.IRewardData Data, bool IsOpen);
}
