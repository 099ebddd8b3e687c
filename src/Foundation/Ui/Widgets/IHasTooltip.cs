namespace Ardo.Ui;

/// <summary>Tells who rests the mouse on it what it is.</summary>
public interface IHasTooltip
{
    /// <summary>What it is called and what it does; without a name there is nothing to tell.</summary>
    (string Name, string Help) Tooltip { get; }
}
