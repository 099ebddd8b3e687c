using Ardo.Data;
using money_meta;

namespace Ardo.Ui;

public sealed partial class MsgBoxItem
{
    /// <summary>A set of buttons below a common node.</summary>
    public abstract class ButtonBase
    {
        public Node objParent = null!;

        /// <summary>The buttons in the order confirm, cancel, third.</summary>
        public abstract IEnumerable<ButtonInfo> Buttons { get; }

        public void SetActive(bool on) => objParent.Active = on;
    }

    public sealed class ButtonInfo
    {
        public Button btnObject = null!;
        public Label lbText = null!;

        /// <summary>Sets the caption; an empty text is replaced by the standard one.</summary>
        public void SetTextConfirm(string text, int standard) =>
            lbText.Text = string.IsNullOrEmpty(text) ? LocalizeText.Translation(standard) : text;
    }

    public sealed class OneButton : ButtonBase
    {
        public ButtonInfo btnInfo = null!;

        public override IEnumerable<ButtonInfo> Buttons => [btnInfo];
    }

    public class TwoButton : ButtonBase
    {
        public ButtonInfo btnInfo1 = null!;
        public ButtonInfo btnInfo2 = null!;

        public override IEnumerable<ButtonInfo> Buttons => [btnInfo1, btnInfo2];
    }

    /// <summary>The confirm button is enabled only after some seconds.</summary>
    public sealed class TwoButtonDelayedEnable : TwoButton;

    /// <summary>The buttons to revive the character. objDisable is shown when the character can no longer be revived.</summary>
    public sealed class TwoButtonRevival : TwoButton
    {
        public Node objDisable = null!;
    }

    /// <summary>The confirm button shows a price.</summary>
    public sealed class TwoButtonMoney : TwoButton
    {
        public Sprite sprMoneyImage = null!;
    }

    public sealed class ThreeButton : ButtonBase
    {
        public ButtonInfo btnInfo1 = null!;
        public ButtonInfo btnInfo2 = null!;
        public ButtonInfo btnInfo3 = null!;

        public override IEnumerable<ButtonInfo> Buttons => [btnInfo1, btnInfo2, btnInfo3];
    }

    /// <summary>A content that consists of a text.</summary>
    public class PopUpContentsBase
    {
        public Node objParent = null!;
        public Label? lbDescription;

        public void SetActive(bool on) => objParent.Active = on;

        public void SetDesc(string text)
        {
            if (text != "") lbDescription?.Text = text;
        }
    }

    /// <summary>A text with item images below it.</summary>
    public sealed class PopUpContentsSlot : PopUpContentsBase
    {
        public Sprite spItemBg = null!;
        public TextureWidget texItemImg = null!;
        public Label lbCount = null!;
        public Label? lbRewardTitle;
        public Grid? grid;
        public List<PopupItemSlot> listSlot = [];

        /// <summary>Shows a single item.</summary>
        public void Set(string description, Texture[] pictures, string count, string ground)
        {
            SetActive(true);
            SetDesc(description);
            lbRewardTitle?.Active = false;
            foreach (PopupItemSlot slot in listSlot) slot.Show(false);
            spItemBg.Active = pictures.Length > 0;
            spItemBg.SpriteName = ground == "" ? "slot_1_normal" : ground;
            texItemImg.mainTexture = pictures.FirstOrDefault();
            texItemImg.Active = pictures.Length > 0;
            lbCount.Text = count;
        }

        /// <summary>Shows several items in a row.</summary>
        public void SetRewards(string description, string title, params ReadOnlySpan<(Texture? Picture, string Count)> rewards)
        {
            Set(description, [], "", "");
            lbRewardTitle?.Text = title;
            lbRewardTitle?.Active = title != "";
            for (int i = 0; i < rewards.Length; i++)
            {
                if (i >= listSlot.Count)
                {
                    Debug.LogError("MsgBoxUI Item slot not enough!");
                    break;
                }
                listSlot[i].Set(rewards[i].Picture, rewards[i].Count);
            }
            grid?.Reposition();
        }

        /// <summary>An item in the row.</summary>
        public sealed class PopupItemSlot
        {
            public Node slotObj = null!;
            public TextureWidget texItemImg = null!;
            public Label lbCount = null!;

            public void Set(Texture? picture, string count)
            {
                texItemImg.mainTexture = picture;
                texItemImg.Active = picture is not null;
                lbCount.Text = count;
                Show(true);
            }

            /// <summary>Shows or hides the item together with its grid cell, so that a hidden item takes no space.</summary>
            public void Show(bool on) => slotObj.Parent?.Active = slotObj.Active = on;
        }
    }

    /// <summary>The options of a player whose character has died.</summary>
    public sealed class PopUpContentsRevival : PopUpContentsBase
    {
        public Label m_lbRevival = null!;
        public Label m_lbLimit = null!;
        public Label m_lbText1 = null!;
    }

    /// <summary>A change of the character's class: the current class, the new one, and the player's diamonds.</summary>
    public sealed class PopUpContentsJobChange : PopUpContentsBase
    {
        public Label m_lbPrevJob = null!;
        public Label m_lbNextJob = null!;
        public Label m_lbDiamond = null!;
    }

    public sealed class PopUpContentsMaribelQuestWarning : PopUpContentsBase
    {
        public Label m_lbWarning = null!;
    }

    /// <summary>A content that needs the larger panel.</summary>
    public class PopupBigContentBase
    {
        public Label? lbTitle;

        internal Node? objNormalParent, objBigParent;

        public virtual void SetActive(bool on)
        {
            objBigParent?.Active = on;
            objNormalParent?.Active = !on;
        }

        public void SetTitle(string text)
        {
            if (text != "") lbTitle?.Text = text;
        }
    }

    /// <summary>The yield of dismantling an item.</summary>
    public sealed class PopupDismantal : PopupBigContentBase
    {
        public Node objDismantal = null!;
        public Label lbValue = null!;
        public Sprite spMoney = null!;
        public Sprite spBG = null!;

        public override void SetActive(bool on)
        {
            base.SetActive(on);
            objDismantal.Active = on;
        }

        public void Set(MsgBoxUI.MsgInfo info)
        {
            SetActive(true);
            SetTitle(info.title);
            if (info.text1 != "") lbValue.Text = info.text1;
            spMoney.SpriteName = GameDataFunc.GetMoneyImgName(info.moneyType);
            if (info.bgSpriteName != "") spBG.SpriteName = info.bgSpriteName;
        }
    }

    /// <summary>Summoning a special unit for money.</summary>
    public sealed class PopUpContentsDeploy : PopupBigContentBase
    {
        public Node m_objDeploy = null!;
        public Sprite m_sprMoney = null!;
        public Label m_lblCost = null!;
        public Label m_lblTitle = null!;
        public Label m_lblDesc = null!;

        public override void SetActive(bool on)
        {
            base.SetActive(on);
            m_objDeploy.Active = on;
        }

        public void Set(money_type_e money, string cost, string title, string description)
        {
            SetActive(true);
            m_sprMoney.SpriteName = GameDataFunc.GetMoneyImgName(money);
            (m_lblCost.Text, m_lblTitle.Text, m_lblDesc.Text) = (cost, title, description);
        }
    }
}
