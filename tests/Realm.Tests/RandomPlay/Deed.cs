using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Something that a player can do.</summary>
/// <param name="Weight">How often the player does it, compared with the others.</param>
/// <param name="Request">Returns the request that the client would send; null if the player can't do this at present.</param>
readonly record struct Deed(int Weight, Func<Record?> Request);
