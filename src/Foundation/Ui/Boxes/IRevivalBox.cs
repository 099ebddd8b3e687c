using static Ardo.Ui.MsgBoxItem;
using static Ardo.Ui.MsgBoxUI;

namespace Ardo.Ui;

/// <summary>Fills the question whether to stand up again.</summary>
public interface IRevivalBox : IFeatureService
{
    void Offer(TwoButtonRevival layout, MsgInfo info);

    void Show(PopUpContentsRevival content);
}
