/*
 * Shows a plate page, given by its index from 0, as a number if it is open and as a lock if not.
 * The toggle follows the active page instead of the row's chosen state.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Button for a plate page, which can be active, inactive or locked.</summary>
public sealed class PlatePageButton : Row<int>
{
    public Label m_number = null!;
    public Node m_lock = null!;

    static Equip Worn => DataManager.Instance.Access<Equip>();

    protected override void Show(int page)
    {
        m_number.Text = ItemManager.GetStrTier(page + 1);
        m_number.Node.Active = Worn.IsOpenPage(page);
        m_lock.Active = !Worn.IsOpenPage(page);
    }

    protected override void ShowChosen(bool chosen) => Node.Get<Toggle>()!.Set(Worn.IsOpenPage(Data) && Data == Worn.GetNowPlatePage(), notify: false);

    [Bound]
    void OnClick()
    {
        // Puts the toggle back to the active page, as the click alone doesn't change the page.
        ShowChosen(false);
        Node.GetAbove<PlateUI>()?.OnClickPage(Data);
    }
}
