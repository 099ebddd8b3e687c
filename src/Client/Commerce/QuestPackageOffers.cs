/*
 * Hands the quest to StoreManager, which shows the package popup for it.
 */
using Ardo.Data;
using Ardo.Quests;

namespace Ardo.Commerce;

sealed class QuestPackageOffers : IQuestPackageOffers
{
    public void Offer(Quest.Element quest) => StoreManager.ShowPackagePopup(quest);
}
