namespace Ardo.Auto;

/// <summary>What a run of automatic play begins with; it can begin again with the same.</summary>
public interface IAutoControllerData
{
    eAUTO_TYPE GetAutoType();
}
