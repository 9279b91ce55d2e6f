// The former names, for the tests that have yet to move over. This file goes with the last of them.
namespace Gildenrow.Tests
{
    public abstract partial class WholeGame
    {
        protected void Run(string steps) => Play(steps);
        protected void Learn(Func<bool> isOver) => ReadOn(isOver);
        protected static SceneObject? Seen(string name) => Helper.Named(name);

        /// <summary>
        /// Unlike Tap, this waits only until the button exists, not until a finger can reach it,
        /// and clicks it without a script.
        /// </summary>
        protected void Press(string button)
        {
            PlayUntil(() => Seen(button) != null);
            ClickIfWilling(Seen(button));
            Play(0.1f);
        }
    }

    static class VisibleTree
    {
        /// <summary>
        /// Inside this namespace the bare name means this class, so "Engine." has to stay: without
        /// it the method would call itself without end.
        /// </summary>
        public static void Write(System.IO.TextWriter to) => Engine.VisibleTree.Write(to);
        public static IEnumerable<SceneObject> Find(string path) => Helper.OnScreen(path);
        public static Rectangle AreaOf(SceneObject thing) => Helper.AreaOf(thing);
        public static System.Numerics.Vector2? FreePoint(SceneObject thing) => Helper.FreePoint(thing);
    }
}

namespace Gildenrow.Tests.Services
{
    public abstract class LaterGame : WholeGame;
}

namespace Gildenrow.Tests.Accounts
{
    public abstract class AccountGame : WholeGame
    {
        /// <summary>
        /// These ask Account at each use, so a test holds no old object after Reopen.
        /// </summary>
        protected static GenericStore store => Account.store;
        protected static PlatformSyncService sync => Account.sync;
        protected static string code => Account.code;
        protected static double coins { get => Account.coins; set => Account.coins = value; }

        /// <summary>
        /// The device changes between the two runs, once the old game has closed on its own device.
        /// Without a name the same device starts again.
        /// </summary>
        protected void Reopen(string? device = null)
        {
            Close();
            if (device != null)
                On(device);
            OpenGame();
        }
    }
}
