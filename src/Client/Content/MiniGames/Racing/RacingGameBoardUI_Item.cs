/*
 * Shows the item given to SetData, or the empty look for id 0, and passes a press on to the race's
 * UseItem.
 */
namespace Ardo.Content;

/// <summary>The slot with the player's item.</summary>
public sealed class RacingGameBoardUI_Item : Component
{
    const float BREATH = 1;

    public Sprite m_sprIcon = null!;
    public Node m_objOn = null!, m_objOff = null!;
    public Button m_Button = null!;

    public void SetData(int itemMetaId)
    {
        (m_objOn.Active, m_objOff.Active) = (itemMetaId != 0, itemMetaId == 0);
        if (itemMetaId != 0) m_sprIcon.SpriteName = RacingGameProcessor.GetIconPath(itemMetaId);
    }

    [Bound]
    void OnPressButton()
    {
        if (MiniGameManager.Playing<RacingGameProcessor>()?.UseItem() != true) return;
        // Within this pause a second press can't request the same item again while the server's
        // answer is pending.
        m_Button.isEnabled = false;
        After(BREATH, () => m_Button.isEnabled = true);
    }
}
