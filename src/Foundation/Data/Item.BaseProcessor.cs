namespace Ardo.Data;

public sealed partial class Item
{
    /// <summary>
    /// What items of one kind are and do: where they lie, when they are worn, and what follows when something happens to them.
    /// </summary>
    public class BaseProcessor(eCATEGORY eCategory, params IEnumerable<BaseProcessor.Reaction> events)
    {
        readonly Dictionary<eEVENT, Delegate> m_dicEvent = events.ToDictionary(reaction => reaction.EventType, reaction => reaction.Run);

        public eCATEGORY Category => eCategory;

        /// <summary>It is worn, fitted or registered.</summary>
        public Func<Element, bool> CheckEquip { get; init; } = static _ => false;

        /// <summary>It may be used now; tells the player why not.</summary>
        public Func<Element, bool> CheckUse { get; init; } = static _ => true;

        public Func<Element, bool> IsActive { get; init; } = static _ => false;

        public Action<Element> Equip { get; init; } = static _ => { };

        public Action<Element> UnEquip { get; init; } = static _ => { };

        public Action<Element> Use { get; init; } = static _ => { };

        public Action<Element, int> MultiUse { get; init; } = static (_, _) => { };

        /// <summary>True where this kind doesn't care.</summary>
        public bool Execute<T>(Element element, T param)
            where T : IParam => !m_dicEvent.TryGetValue(T.EventType, out Delegate? handler)
                || (handler is Func<Element, T, bool> run && run(element, param));

        /// <summary>What follows when one thing happens.</summary>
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
