/*
 * Gives the message box one shape for its button layouts, so that MsgBoxItem can switch, wire and
 * caption them without knowing how many buttons each has. It pairs Buttons with clicks and
 * captions by position, so the order in each list decides what a button does. The object fields
 * start as null and must be filled before use.
 */
namespace Ardo.Ui;

public sealed partial class MsgBoxItem
{
    /// <summary>A layout of buttons below one object.</summary>
    public abstract class ButtonBase
    {
        public Node objParent = null!;

        /// <summary>In the order of confirm, cancel, third.</summary>
        public abstract IEnumerable<ButtonInfo> Buttons { get; }

        /// <summary>
        /// Switches the parent object, and with it the whole layout; MsgBoxItem turns all layouts
        /// off before it turns one on.
        /// </summary>
        public void SetActive(bool on) => objParent.Active = on;
    }

    /// <summary>A button and its caption.</summary>
    public sealed class ButtonInfo
    {
        public Button btnObject = null!;
        public Label lbText = null!;
    }

    public sealed class OneButton : ButtonBase
    {
        public ButtonInfo btnInfo = null!;

        public override IEnumerable<ButtonInfo> Buttons => [btnInfo];
    }

    public sealed class TwoButton : ButtonBase
    {
        public ButtonInfo btnInfo1 = null!;
        public ButtonInfo btnInfo2 = null!;

        public override IEnumerable<ButtonInfo> Buttons => [btnInfo1, btnInfo2];
    }

    public sealed class ThreeButton : ButtonBase
    {
        public ButtonInfo btnInfo1 = null!;
        public ButtonInfo btnInfo2 = null!;
        public ButtonInfo btnInfo3 = null!;

        /// <summary>
        /// The position carries the meaning: the third entry gets OnClickThree and the third
        /// caption, so swapping entries would swap answers.
        /// </summary>
        public override IEnumerable<ButtonInfo> Buttons => [btnInfo1, btnInfo2, btnInfo3];
    }

    /// <summary>A content that is a text.</summary>
    public class PopUpContentsBase
    {
        public Node objParent = null!;
        public Label lbDescription = null!;

        /// <summary>
        /// Virtual, so a derived content can change how it is switched while MsgBoxItem keeps
        /// calling it the same way.
        /// </summary>
        public virtual void SetActive(bool on) => objParent.Active = on;

        public void SetDesc(string text)
        {
            if (text != "") lbDescription.Text = text;
        }
    }
}
