namespace Ardo.Realm.Dungeons;

/// <summary>The reward boxes of the floors that a character has cleared.</summary>
[StoredAs("LairLog")]
public sealed class DarkLairRewardState
{
    /// <summary>The boxes by the zone of their floor.</summary>
    public Dictionary<int, FloorBoxes> Floors { get; set; } = [];

    /// <summary>The boxes of a floor. The player can open one for free and a second one with an item.</summary>
    public sealed class FloorBoxes
    {
        /// <summary>The reward in each box.</summary>
        public List<int> Rewards { get; set; } = [];

        /// <summary>The rewards of the first and second opened box; 0 if not opened yet.</summary>
        public int First { get; set; }

        public int Second { get; set; }

        public bool AreShown { get; set; }
    }
}
