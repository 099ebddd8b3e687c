namespace Ardo.Realm.Dungeons;

/// <summary>The boxes that stand on the floors which somebody has cleared.</summary>
[StoredAs("LairLog")]
public sealed class DarkLairRewardState
{
    /// <summary>By the floor's zone.</summary>
    public Dictionary<int, FloorBoxes> Floors { get; set; } = [];

    /// <summary>Five boxes, of which one is his, and another one with a hairpin.</summary>
    public sealed class FloorBoxes
    {
        /// <summary>What lies in each.</summary>
        public List<int> Rewards { get; set; } = [];

        /// <summary>What was in those that he has opened; 0 for none yet.</summary>
        public int First { get; set; }

        public int Second { get; set; }

        public bool AreShown { get; set; }
    }
}
