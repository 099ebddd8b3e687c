using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Combat;

/// <summary>Selection panel for the potion that the character uses automatically when health is low.</summary>
public sealed class HUDEquipRecoveryPotion : HUDItemEquip
{
    const int NONE = 22649, NOT_HERE = 22652;

    /// <summary>Buttons that lead to the shop and to crafting.</summary>
    public Button m_btnStore = null!, m_btnMaking = null!;

    public override void Initialize(Action onClose)
    {
        base.Initialize(onClose);
        m_btnStore.Clicked.Add(() => GoTo(DisplayUIType_e.StoreSupplies));
        m_btnMaking.Clicked.Add(() => GoTo(DisplayUIType_e.Making, (int)MakingParam.eTabPage.eAlchemy));
    }

    protected override void SetNoneLabel(Label label) => label.Text = LocalizeText.Translation(NONE);

    protected override void ClickElement(Item.Element element)
    {
        element.Equip();
        if (DataManager.Instance.Player?.Level >= element.AbilityMeta.Use_limit_level) CloseView?.Invoke();
    }

    void GoTo(DisplayUIType_e eMenu, int nTab = 0)
    {
        if (!DataManager.Instance.Access<Data.World>().IsFieldOrTown)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_HERE));
            return;
        }
        if (eMenu == DisplayUIType_e.Making) CloseView?.Invoke();
        MenuManager.OpenByKey(eMenu, nTab);
    }
}
