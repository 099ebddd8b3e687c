/*
 * Passes the server's pet explorations to the PetInvestigate model; an added one also refreshes
 * the pet window, even if the answer has no item.
 */
using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Net;

// Exploring pets.
public sealed partial class Receiver
{
    void sa_pet_explore_list(sa_pet_explore_list answer) => Model<PetInvestigate>().UpdateList(answer);

    void sa_pet_explore_add(sa_pet_explore_add answer)
    {
        if (answer.Item is { } item) Model<PetInvestigate>().AddInvestigate(item);
        UIManager.Instance?.Refresh(eUI_TYPE.Pet);
    }
}
