namespace Ardo.Core;

public sealed partial class MessageManager
{
    /// <summary>The waiting messages and the handlers of a message category.</summary>
    public sealed class MessageQueue
    {
        public readonly Queue<IMessage> queMessage = new();

        public readonly Dictionary<int, Action<IMessage>> dicMessageEvent = [];
    }
}
