namespace Ardo.Data;

public sealed partial class Item
{
    /// <summary>Behaviour of an item type: its category, when items are equipped or can be used, and how they react to events.</summary>
    public class BaseProcessor(eCATEGORY eCategory, params IEnumerable<BaseProcessor.Reaction> events)
    {
        readonly Dictionary<eEVENT, Delegate> m_dicEvent = events.ToDictionary(reaction => reaction.EventType, reaction => reaction.Run);

        public eCATEGORY Category => eCategory;

        /// <summary>Whether the item is equipped, inserted into another item or in a quick slot.</summary>
        public Func<Element, bool> CheckEquip { get; init; } = static _ => false;

        /// <summary>Whether the item can be used now. If it can't, shows the reason to the player.</summary>
        public Func<Element, bool> CheckUse { get; init; } = static _ => true;

        public Func<Element, bool> IsActive { get; init; } = static _ => false;

        public Action<Element> Equip { get; init; } = static _ => { };

        public Action<Element> UnEquip { get; init; } = static _ => { };

        public Action<Element> Use { get; init; } = static _ => { };

        public Action<Element, int> MultiUse { get; init; } = static (_, _) => { };

        /// <summary>Calls this item type's handler for an event and returns its result; true if there is no handler for the event.</summary>
        public bool Execute<T>(Element element, T param)
            where T : IParam => !m_dicEvent.TryGetValue(T.EventType, out Delegate? handler)
                || (handler is Func<Element, T, bool> run && run(element, param));

        /// <summary>The handler for an event type.</summary>
        public sealed record Reaction(eEVENT EventType, Delegate Run)
        {
            public static Reaction To<T>(Func<Element, T, bool> run)
                where T : IParam => new(T.EventType, run);

            public static Reaction To<T>(Action<Element, T> run)
                where T : IParam => To<T>((element, param) =>
                {
                    run(element, param);
                    return true;
                });
        }
    }
}
