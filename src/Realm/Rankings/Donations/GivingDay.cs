namespace Ardo.Realm.Rankings;

/// <summary>The day on which the people of the coast gave something last.</summary>
public sealed class GivingDay
{
    public int Last { get; set; }
}
