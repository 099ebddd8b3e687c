/*
 * Shows the package popup for a quest by delegating to StoreManager.
 */
using Ardo.Data;
using Ardo.Quests;

namespace Ardo.Commerce;

sealed class QuestOffers : IQuestOffers
{
    public void Offer(Quest.Element quest) => StoreManager.ShowPackagePopup(quest);
}
