/*
 * Applies the server's answers about plates to the Equip model, then refreshes the plate window.
 * The model must be written first, because a refresh before that would still show the old state.
 * If there is no UIManager, the model is updated all the same and only the refresh is skipped. The
 * answer to a composition changes no model here; its item id goes on as a message.
 */
using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Handles the server's messages about plates, plate pages and slot options.</summary>
sealed class PlatesReceiver : FeatureReceiver
{
    /// <summary>
    /// Text ids; PLATE_PAGE takes the page number as an argument, PAGE_OPENED takes none.
    /// </summary>
    const int PLATE_PAGE = 57456, PAGE_OPENED = 57197;

    void sa_plate_compose(sa_plate_compose answer) => MessageSender.Instance.PlateComposeResult(answer.Item_meta_id);

    void sa_plateslot_optionadd_list(sa_plateslot_optionadd_list answer)
    {
        Model<Equip>().SetPlateSlotOptionList(answer);
        UIManager.Instance?.Refresh(eUI_TYPE.Plate);
    }

    void sa_plateslot_optionadd(sa_plateslot_optionadd answer)
    {
        Model<Equip>().AddPlateSlotOptionInfo(answer.Info);
        MessageSender.Instance.PlateShowResult();
        UIManager.Instance?.Refresh(eUI_TYPE.Plate);
    }

    void sa_plateslot_lock(sa_plateslot_lock answer)
    {
        Model<Equip>().SetPlateSlotOptionInfoLock(answer.Slot, answer.Is_lock);
        UIManager.Instance?.Refresh(eUI_TYPE.Plate);
    }

    void sa_plate_mod_page(sa_plate_mod_page answer)
    {
        Model<Equip>().SetPage(answer.Pageno);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(PLATE_PAGE, answer.Pageno));
        UIManager.Instance?.Refresh(eUI_TYPE.Plate);
    }

    void sa_plateslot_expansion(sa_plateslot_expansion answer)
    {
        Model<Equip>().SetOpenPageCount(answer.Plateslot_page);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(PAGE_OPENED));
        UIManager.Instance?.Refresh(eUI_TYPE.Plate);
    }
}
