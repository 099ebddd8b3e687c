namespace Ardo.Ui;

public sealed partial class MsgBoxItem
{
    /// <summary>A layout of buttons below one object.</summary>
    public abstract class ButtonBase
    {
        public Node? objParent;

        /// <summary>In the order of confirm, cancel, third.</summary>
        public abstract IEnumerable<ButtonInfo?> Buttons { get; }

        public void SetActive(bool on) => objParent?.Active = on;
    }

    /// <summary>A button and its caption.</summary>
    public sealed class ButtonInfo
    {
        public Button? btnObject;
        public Label? lbText;
    }

    public sealed class OneButton : ButtonBase
    {
        public ButtonInfo? btnInfo;

        public override IEnumerable<ButtonInfo?> Buttons => [btnInfo];
    }

    public sealed class TwoButton : ButtonBase
    {
        public ButtonInfo? btnInfo1;
        public ButtonInfo? btnInfo2;

        public override IEnumerable<ButtonInfo?> Buttons => [btnInfo1, btnInfo2];
    }

    public sealed class ThreeButton : ButtonBase
    {
        public ButtonInfo? btnInfo1;
        public ButtonInfo? btnInfo2;
        public ButtonInfo? btnInfo3;

        public override IEnumerable<ButtonInfo?> Buttons => [btnInfo1, btnInfo2, btnInfo3];
    }

    /// <summary>A content that is a text.</summary>
    public class PopUpContentsBase
    {
        public Node? objParent;
        public Label? lbDescription;

        public virtual void SetActive(bool on) => objParent?.Active = on;

        public void SetDesc(string text)
        {
            if (text != "") lbDescription?.Text = text;
        }
    }
}
