namespace Ardo.Core;

public sealed partial class MessageManager
{
    /// <summary>What one category of messages has waiting and who handles it.</summary>
    public sealed class MessageQueue
    {
        public readonly Queue<IMessage> queMessage = new();

        public readonly Dictionary<int, Action<IMessage>> dicMessageEvent = [];
    }
}
