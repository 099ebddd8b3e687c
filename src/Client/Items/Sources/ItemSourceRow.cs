/*
 * Displays one item source; the button is hidden without a Go action, while a locked source keeps
 * it and passes its reason on as DisabledReason.
 */
using Ardo.Ui;

namespace Ardo.Items;

public sealed class ItemSourceRow : Row<ItemSource>
{
    public Sprite m_sign = null!;
    public Label m_lbName = null!, m_lbPlace = null!;
    public Button m_btnGo = null!;

    protected override void Show(ItemSource source)
    {
        (m_sign.SpriteName, m_lbName.Text, m_lbPlace.Text) = (source.Sign, source.Name, source.Place);
        m_btnGo.Active = source.Go is not null;
        m_btnGo.DisabledReason = source.Locked;
    }

    [Bound]
    void OnGo() => Data.Go?.Invoke();
}
