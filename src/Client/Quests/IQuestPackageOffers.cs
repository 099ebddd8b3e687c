using Ardo.Data;

namespace Ardo.Quests;

/// <summary>Knows what could be offered to somebody who is at a quest.</summary>
public interface IQuestPackageOffers : IFeatureService
{
    void Offer(Quest.Element quest);
}
