/*
 * Renders each loop and effect whose name contains the second argument, or every one if there is
 * none, and writes it as a WAV named after its key into the folder given first.
 */
using Gildenrow.Sounds;

if (args.Length == 0)
{
    Console.WriteLine("usage: dotnet run --project src/Sounds -- FOLDER [PART OF A NAME]");
    return 1;
}

var sounds = new Dictionary<string, Func<double[][]>>
{
    ["gameMusicLoop"] = () => Wave.Loop(Music.Street().Stereo()),
    ["bossMusic"] = () => Wave.Loop(Music.Boss().Stereo()),
    ["introMusic"] = () => Wave.Loop(Music.Morning().Stereo()),
    ["mapScreenAmbience"] = () => Wave.Loop([Harbour.Afternoon()], loudness: 0.033),
};
foreach (var (name, effect) in Effects.All)
    // Hits and customers come six a second, and all together must not drown the music.
    sounds[name] = () => [Wave.Effect(effect(), name.StartsWith("bossFightHit") || name == "buyCustomer" ? 0.175 : 0.28)];

string folder = Directory.CreateDirectory(args[0]).FullName, wanted = args.Length > 1 ? args[1] : "";
// The dictionary holds functions, so only sounds whose names pass this case-sensitive filter are
// computed.
Parallel.ForEach(sounds.Where(sound => sound.Key.Contains(wanted)), sound => Wave.Write(Path.Combine(folder, sound.Key + ".wav"), sound.Value()));
return 0;
