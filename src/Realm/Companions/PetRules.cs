using System.Text.Json.Serialization;
using money_meta;

namespace Ardo.Realm.Companions;

/// <summary>What the game's configuration says of pets: names, toys, and what it takes to bring two of them together.</summary>
public sealed record PetRules
{
    [JsonPropertyName("pet_name_change_item")]
    public int NameTicket { get; init; }

    /// <summary>Tickets for another name; the first one is free.</summary>
    [JsonPropertyName("pet_name_change_need_item_count")]
    public int NameTickets { get; init; }

    /// <summary>What playing brings when nobody has a toy along.</summary>
    [JsonPropertyName("pet_buff")]
    public List<PetMood> Moods { get; init; } = [];

    [JsonPropertyName("pet_play_item")]
    public List<PetToy> Toys { get; init; } = [];

    [JsonPropertyName("petmatingcostType")]
    public money_type_e MatingMoney { get; init; }

    [JsonPropertyName("petmatingcostCount")]
    public int MatingCost { get; init; }

    /// <summary>How often a day.</summary>
    [JsonPropertyName("petmatingmaxcount")]
    public int MatingsADay { get; init; }

    [JsonPropertyName("petmatinglimitlevel")]
    public int MatingLevel { get; init; }

    /// <summary>How often there is a young one, in hundredths of a percent.</summary>
    [JsonPropertyName("petmating_baby_rate")]
    public int BabyRate { get; init; }

    /// <summary>What there is instead, of the money that it costs.</summary>
    [JsonPropertyName("petmating_consolation")]
    public int Consolation { get; init; }

    /// <summary>How long the one who is asked may think.</summary>
    [JsonPropertyName("petRequestWaitSeconds")]
    public int Patience { get; init; }

    /// <summary>Tickets for journeys that a day begins with, and how many of them keep for another day.</summary>
    [JsonPropertyName("explore_tickets_a_day")]
    public int TicketsADay { get; init; }
}
