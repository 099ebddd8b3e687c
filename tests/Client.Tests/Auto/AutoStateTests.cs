namespace Ardo.Auto;

/// <summary>The tests of the base class, with auto-play based on states instead of controllers.</summary>
public class AutoStateTests() : AutoPlayTests(states: true);
