namespace Ardo.Ui;

/// <summary>A control that is locked until its content is open for the player.</summary>
public interface ILock
{
    bool Open { get; }
}
