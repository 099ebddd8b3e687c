using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Net;

// Plates, costumes and exploring pets.
public sealed partial class Receiver
{
    const int PLATE_PAGE = 57456, PAGE_OPENED = 57197;

    void sa_pet_explore_list(sa_pet_explore_list answer) => Model<PetInvestigate>().UpdateList(answer);

    void sa_pet_explore_add(sa_pet_explore_add answer)
    {
        if (answer.Item is { } item) Model<PetInvestigate>().AddInvestigate(item);
        UIManager.Instance?.Refresh(eUI_TYPE.Pet);
    }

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

    void sa_costume_list(sa_costume_list answer)
    {
        Inventory inventory = Model<Inventory>();
        inventory.ClearCostumeList();
        foreach ((int costume, int count) in answer.Costumes ?? []) inventory.AddCostumeMetaId(costume, count);
        UIManager.Instance?.Refresh(eUI_TYPE.Costume);
    }

    void sn_costume_add(sn_costume_add notice)
    {
        foreach (int costume in notice.Add_costume_meta_ids ?? []) Model<Inventory>().AddCostumeMetaId(costume, 1);
    }

    void sn_costume_extraction_list(sn_costume_extraction_list notice) => Model<Equip>().SetExtractionData(notice);
}
