using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Net;

// Costumes and exploring pets.
public sealed partial class Receiver
{
    void sa_pet_explore_list(sa_pet_explore_list answer) => Model<PetInvestigate>().UpdateList(answer);

    void sa_pet_explore_add(sa_pet_explore_add answer)
    {
        if (answer.Item is { } item) Model<PetInvestigate>().AddInvestigate(item);
        UIManager.Instance?.Refresh(eUI_TYPE.Pet);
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
