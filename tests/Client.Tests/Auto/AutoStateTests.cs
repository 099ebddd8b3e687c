namespace Ardo.Auto;

/// <summary>The same tests with auto-play based on states instead of controllers.</summary>
public class AutoStateTests() : AutoPlayTests(states: true);
