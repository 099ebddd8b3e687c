/*
 * Fills the area above the buttons. ShowContents hides all contents, then activates and fills
 * those that the popup type needs; a type without a case shows none. The same request fields mean
 * different things from case to case, so check the case before filling a MsgInfo. Set calls this
 * after ShowButtons and then centres whichever panel became active here.
 */
using Ardo.Data;
using Ardo.Wire;
using changejob_meta;
using money_meta;
using static Ardo.Ui.MsgBoxUI;

namespace Ardo.Ui;

// The contents above the buttons, one per popup type.
public sealed partial class MsgBoxItem
{
    public PopUpContentsBase m_PopUpBase = null!;
    public PopUpContentsSlot m_PopUpSlot = null!;
    public PopUpContentsRevival m_PopUpRevival = null!;
    public PopUpContentsJobChange m_PopUpChangeJob = null!;
    public PopUpContentsMaribelQuestWarning m_PopUpMaribelWarning = null!;
    public PopUpContentsSlot m_BigPopUpSlot = null!;
    public PopupDismantal m_PopupDisMantal = null!;
    public PopUpContentsDeploy m_PopupDeploy = null!;
    public Node? m_PopUpCouple;
    public Node? m_objTip;
    public Button? m_btnNotShow;
    public Node? m_objNotShowCheck;

    void ShowContents(MsgInfo info)
    {
        // Has to come first: hiding a large content switches back to the normal panel, which would
        // undo the switch made by showing one.
        HideContents();
        switch (info.ePopUpType)
        {
            case ePOPUP_TYPE.Nomal or ePOPUP_TYPE.GuildWarStart or ePOPUP_TYPE.ChkNotShow:
                m_PopUpBase.SetActive(true);
                m_PopUpBase.SetDesc(info.description);
                m_objTip?.Active = info.ePopUpType == ePOPUP_TYPE.GuildWarStart;
                // The "don't show again" button appears only if a callback can receive the tick.
                m_btnNotShow?.Active = info is { ePopUpType: ePOPUP_TYPE.ChkNotShow, onNotShow: not null };
                break;
            // Stands before the general case, which would otherwise catch these requests too. One
            // thing or none falls through to the single item from texItemImgName.
            case ePOPUP_TYPE.OneItemSlot when info.things.Count > 1:
                m_PopUpSlot.SetRewards(info.description, "", [.. info.things]);
                break;
            case ePOPUP_TYPE.OneItemSlot:
                m_PopUpSlot.Set(info.description, info.texItemImgName, info.text4, info.text1);
                break;
            case ePOPUP_TYPE.Revival:
                FeatureServices.Get<IRevivalBox>().Show(m_PopUpRevival);
                break;
            case ePOPUP_TYPE.Dismantal:
                // Passes no background name, so the slot uses its default; text1 holds the yield,
                // which the next call shows.
                m_BigPopUpSlot.Set(info.description, info.texItemImgName, info.text4, "");
                m_PopupDisMantal.Set(info);
                break;
            case ePOPUP_TYPE.ExChange:
                ShowJobChange(info);
                break;
            case ePOPUP_TYPE.SpecialDeploy:
                m_PopupDeploy.Set(info.moneyType, info.text1, info.title, info.description);
                break;
            case ePOPUP_TYPE.PremiumRewardOpen:
                // Pairs the first picture with text3 and the second with text4, so at most two
                // rewards appear.
                m_PopUpSlot.SetRewards(info.description, info.text5, [.. info.texItemImgName.Zip([info.text3, info.text4])]);
                break;
            case ePOPUP_TYPE.MaribelQuestRefreshWarning:
                m_PopUpMaribelWarning.SetActive(true);
                m_PopUpMaribelWarning.SetDesc(info.description);
                m_PopUpMaribelWarning.m_lbWarning.Text = info.text3;
                break;
            case ePOPUP_TYPE.CoupleBreak:
                m_PopUpCouple?.Active = true;
                break;
        }
    }

    void HideContents()
    {
        PopUpContentsBase[] contents = [m_PopUpBase, m_PopUpSlot, m_PopUpRevival, m_PopUpChangeJob, m_PopUpMaribelWarning, m_BigPopUpSlot];
        foreach (PopUpContentsBase content in contents) content.SetActive(false);
        // These two calls also bring back the normal panel and hide the larger one.
        m_PopupDisMantal.SetActive(false);
        m_PopupDeploy.SetActive(false);
        m_PopUpCouple?.Active = false;
        m_objTip?.Active = false;
        m_btnNotShow?.Active = false;
    }

    void ShowJobChange(MsgInfo info)
    {
        m_PopUpChangeJob.SetActive(true);
        // Without player data the id is 0. The current class is looked up in the table, while the
        // name of the new one comes with the request.
        int present = DataManager.Instance.Player?[SyncVar.PC_CHANGEJOB_META_ID] ?? 0;
        if (MetaTable.Instance.Get<changejob_data>(present) is { } job) m_PopUpChangeJob.m_lbPrevJob.Text = job.Meta_name;
        m_PopUpChangeJob.m_lbNextJob.Text = info.text3;
        m_PopUpChangeJob.m_lbDiamond.Text = UiFormat.Number(GameDataFunc.GetMoneyValue(money_type_e.diamond));
    }
}
