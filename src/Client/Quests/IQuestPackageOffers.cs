using Ardo.Data;

namespace Ardo.Quests;

/// <summary>Offers shop packages for the quest that the player has reached.</summary>
public interface IQuestPackageOffers : IFeatureService
{
    void Offer(Quest.Element quest);
}
