global using System;
global using System.Collections.Generic;
global using System.Linq;
global using Gildenrow.Engine;
global using Gildenrow.Server;
global using Quenmark.Core;
global using Xunit;

[assembly: CollectionBehavior(DisableTestParallelization = true)]
