using Ardo.Ui;

namespace Ardo.World;

/// <summary>The rows of the channel window.</summary>
public sealed class ChannelList : ListParents
{
    /// <summary>A channel and its row.</summary>
    public sealed class ChannelData : IReuseCellData
    {
        public int Index { get; set; }

        public int ChannelID { get; init; }
    }
}
