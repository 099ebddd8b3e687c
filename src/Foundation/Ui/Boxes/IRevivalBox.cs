using static Ardo.Ui.MsgBoxItem;
using static Ardo.Ui.MsgBoxUI;

namespace Ardo.Ui;

/// <summary>Fills in the message box that offers to revive the player's character.</summary>
public interface IRevivalBox : IFeatureService
{
    void Offer(TwoButtonRevival layout, MsgInfo info);

    void Show(PopUpContentsRevival content);
}
